/*
 * Supplies the smaller controls that go in or around a `FeedInput`: an action laid over the text,
 * a dropdown trigger, a select and a placeholder for loading. Only the overlay action reads the
 * input's context; the others get everything through props. The dropdown wraps its label in
 * `DropdownItem`, to which the menu forwards its interactive state.
 */
import { type ReactNode, type Ref, use } from 'react';
import { type Renderable, resolveRenderable } from '#src/core/components/resolveRenderable.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import {
  type AnyElementProps,
  type CommonProps,
  getHtmlProps,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { stripInteractiveStateProps } from '#src/shared-ui/interactive-state/stripInteractiveStateProps.ts';
import {
  type InteractiveState,
  withInteractiveState,
} from '#src/shared-ui/interactive-state/withInteractiveState.tsx';
import { LegacyDropdown, type LegacyDropdownProps } from '#src/shared-ui/legacy-actions/LegacyDropdown.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { LegacySelectField } from '#src/shared-ui/legacy-controls/olderFields.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { FeedInputContext } from './FeedInputContext.tsx';

/**
 * Positioned against the nearest positioned ancestor, which is the relative frame of `FeedInput`.
 * Rendered elsewhere, it would attach itself to some other box.
 */
const overInput = classOf({
  position: 'absolute',
  insetBlockStart: '0',
  insetInlineEnd: '50',
  display: 'flex',
  alignItems: 'center',
  height: '600',
});

/** Covers the end of the input's first line until somebody types there. */
export function FeedInputOverlayAction({
  children,
}: {
  children: Renderable<[{ handleSubmit: () => Promise<void> }]>;
}) {
  // Outside a `FeedInput` the context's defaults apply: the action stays visible and its
  // `handleSubmit` does nothing.
  const { focused, handleSubmit } = use(FeedInputContext);
  // Removed rather than hidden while the input has focus, so any state inside the action is lost.
  // `handleSubmit` checks for itself whether there is something to send, so the action needn't.
  return focused ? null : <div className={overInput}>{resolveRenderable(children, { handleSubmit })}</div>;
}

const trigger = classOf({
  display: 'flex',
  alignItems: 'center',
  minWidth: '0',
  minHeight: '500',
  paddingInline: '100',
  borderRadius: 'm',
  cursor: 'pointer',
  _hover: { background: 'background.transparentHover' },
});
/**
 * Added to the trigger by the menu while it is open.
 */
const open = classOf({ background: 'background.transparentActive' });

/**
 * The element a menu opens from. `menuOpen` is taken out here because it is no HTML attribute and
 * must not reach the element.
 */
export const DropdownItem = withInteractiveState(function Trigger({
  as: Element = 'div',
  selfRef,
  menuOpen: _isOpen,
  ...rest
}: AnyElementProps<InteractiveState & { selfRef?: Ref<HTMLElement>; menuOpen?: boolean }>) {
  // A plain `div` needs the role to be announced as a button. It stands before the spread so a
  // caller's role wins, while `ref` stands last so that nothing in `rest` can replace it.
  const props = { role: 'button', ...stripInteractiveStateProps(rest), ref: selfRef };
  return <Element {...getHtmlProps(props, trigger)} />;
});

/**
 * `qaType` marks the trigger, not the menu. `as` is excluded from the props because the trigger is
 * built here, and since `menu` is spread last, a caller can still replace `openClassName`.
 */
export const FeedInputDropdown = ({
  option,
  qaType,
  ...menu
}: Omit<LegacyDropdownProps, 'as'> & { option: string }) => (
  <LegacyDropdown
    forwardState
    openClassName={open}
    as={
      <DropdownItem qaType={qaType}>
        <Item.ContentRow space="8" alignItems="center">
          <LegacyText type="typeface-caption-13" ellipsis noWrap>
            {option}
          </LegacyText>
          <ChevronDownIcon size="m" />
        </Item.ContentRow>
      </DropdownItem>
    }
    {...menu}
  />
);

interface FeedInputSelectProps {
  name: string;
  label?: ReactNode;
  value?: string;
  /**
   * Receives the chosen option's value, not the change event.
   */
  onChange: (value: string) => void;
  options: readonly { value: string; label: string }[];
}

/**
 * Each option's value is also its React key, so values must be unique within `options`. `onChange`
 * is taken out of `rest` so that the field gets the unwrapping handler.
 */
export const FeedInputSelect = ({ options, onChange, ...rest }: FeedInputSelectProps) => (
  <LegacySelectField noMargin {...rest} onChange={(event) => onChange(event.target.value)}>
    {options.map(({ value, label }) => (
      <option key={value} value={value}>
        {label}
      </option>
    ))}
  </LegacySelectField>
);

/**
 * Holds the place of an input with a block 96 pixels high; the props come last and can add a class
 * or mark.
 */
export const FeedInputSkeleton = (props: Pick<CommonProps, 'className' | 'qaType'>) => (
  <Item.Content grow={false} {...props}>
    <Skeleton height={96} width="100%" />
  </Item.Content>
);
