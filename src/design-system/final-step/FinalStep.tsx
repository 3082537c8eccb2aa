/*
 * Renders the closing screen of a flow: a header with an icon and a label, and a body for the next
 * actions. FinalStep doesn't change its own expanded state but takes it from the caller, turns its
 * options into class names for the stylesheet, and shares the flag and two refs through a context.
 * Header and Body read that context to choose their look and to register their elements.
 */
import { type ReactNode, use, useMemo, useRef, createContext, createRef } from 'react';
import { mergeRefs } from 'react-aria/mergeRefs';
import { CheckBoldIcon } from '#src/design-icons/CheckBoldIcon.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { styledPart } from '#src/design-system/conventions/styledPart.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { useTransitionStatus } from '#src/design-system/motion/useTransitionStatus.ts';
import { IconSplash } from '#src/design-system/splash/IconSplash.tsx';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import './FinalStep.css';

/**
 * These defaults apply to a Header or Body outside a FinalStep: it looks collapsed, and its
 * element lands in refs that are shared by the whole module.
 */
const FinalStepContext = createContext({
  isExpanded: false,
  headerRef: createRef<HTMLDivElement>(),
  bodyRef: createRef<HTMLDivElement>(),
});
FinalStepContext.displayName = 'Quorvel.DesignSystem.FinalStepContext';

interface FinalStepOptions {
  /** The size of the label: "l" while the step starts, "m" when it has finished. */
  size?: 'm' | 'l';
  /** The header moves up and the body appears. */
  isExpanded?: boolean;
  /** Leaves space above it for the header of a full-screen modal. */
  hasModalHeader?: boolean;
}

/** The screen that ends a flow: first only the good news, then what can be done next. */
export function FinalStep({
  isExpanded = false,
  size = isExpanded ? 'm' : 'l',
  hasModalHeader = true,
  children,
  ...rest
}: HtmlProps<'div', FinalStepOptions>) {
  const headerRef = useRef<HTMLDivElement>(null);
  const bodyRef = useRef<HTMLDivElement>(null);
  const innerRef = useRef<HTMLDivElement>(null);
  // The refs keep their identity between renders, so the flag is the only dependency. A re-render
  // that leaves it alone passes on the same object and doesn't update the context's readers.
  const step = useMemo(() => ({ isExpanded, headerRef, bodyRef }), [isExpanded]);
  // The step is open from the start, so the hook serves the entrance alone. The inner wrapper has
  // its visible class only in the "entered" status, which gives the stylesheet a state before and
  // a state after.
  const isVisible = useTransitionStatus({ isOpen: true, appears: true, nodeRef: innerRef }) === 'entered';
  // An option that is off puts false in the list instead of a class. An expanded step with no
  // other options gets --size-m, --has-modal-header and --is-expanded.
  const look = [`--size-${size}`, hasModalHeader && '--has-modal-header', isExpanded && '--is-expanded'];

  return (
    <FinalStepContext value={step}>
      <div {...getHtmlProps(rest, 'mi-fin__wrapper', ...look)}>
        <div ref={innerRef} className={cx('mi-fin__inner-wrapper', isVisible && '--is-visible')}>
          {children}
        </div>
      </div>
    </FinalStepContext>
  );
}
FinalStep.displayName = 'Quorvel.DesignSystem.FinalStep';

interface HeaderOptions {
  label: ReactNode;
  descriptionLabel?: ReactNode;
  icon?: DesignIconComponent;
}

/**
 * The ref is taken out of the properties because the element has two takers, the context and the
 * caller, and mergeRefs serves both. Children are left out of the type, since the content comes
 * from the labels.
 */
function Header({
  label,
  descriptionLabel,
  icon = CheckBoldIcon,
  ref,
  ...rest
}: Omit<HtmlProps<'div', HeaderOptions>, 'children'>) {
  const { isExpanded, headerRef } = use(FinalStepContext);
  // The label and description sit inside a polite live region, so a screen reader announces a
  // later change to them without interrupting what it is saying.
  return (
    <div {...getHtmlProps(rest, 'mi-fin__header-wrapper')} ref={mergeRefs(headerRef, ref)}>
      <IconSplash
        className="mi-fin__icon"
        size={isExpanded ? '5xl' : '6xl'}
        icon={<IconSplash.Icon icon={icon} />}
      />
      <div aria-live="polite" className="mi-fin__header-label-wrapper">
        <h2 className="mi-fin__header-text">{label}</h2>
        {descriptionLabel && <Text color="neutralFaded">{descriptionLabel}</Text>}
      </div>
    </div>
  );
}
Header.displayName = 'Quorvel.DesignSystem.FinalStep.Header';

/**
 * The body is rendered in both states and only its class differs, so its children are mounted, and
 * keep their state, while the step is collapsed.
 */
function Body({ ref, ...rest }: HtmlProps<'div'>) {
  const { isExpanded, bodyRef } = use(FinalStepContext);
  return (
    <div
      {...getHtmlProps(rest, 'mi-fin__body', isExpanded && '--is-expanded')}
      ref={mergeRefs(bodyRef, ref)}
    />
  );
}
Body.displayName = 'Quorvel.DesignSystem.FinalStep.Body';

/**
 * The caller's class is joined with the part's own one. Left in the rest, it would be replaced by
 * the className that follows.
 */
function Description({ className, ...rest }: TextProps) {
  return (
    <Text
      color="neutralFaded"
      mb="300"
      align="center"
      {...rest}
      className={cx('mi-fin__description', className)}
    />
  );
}
Description.displayName = 'Quorvel.DesignSystem.FinalStep.Body.Description';

Body.Description = Description;
Body.Content = styledPart('FinalStep.Body.Content', 'mi-fin__content');
FinalStep.Header = Header;
FinalStep.Body = Body;
