import { type ReactNode, type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { useAfterFailedAttempt } from '#src/shared-ui/forms/ErrorFocus.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { valueAt } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { showFirstError } from '#src/shared-ui/forms/showFirstError.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { EditorFrame, type EditorFrameProps } from './EditorFrame.tsx';
import {
  SectionErrorBadge,
  SectionMenu,
  type SectionNavigationProps,
  SectionTabs,
} from './SectionNavigation.tsx';
import { useSectionInView } from './useSectionInView.ts';

const form = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });

interface EditorSection<Key extends string> {
  key: Key;
  title: string;
  /** The section's fields. Their errors mark the section, and open it after a failed attempt to save. */
  fields?: readonly string[];
  /** Replaces the error mark, for a section that also shows a count. */
  badge?: ReactNode;
}

interface FormOptions extends EditorFrameProps {
  /** Replaces "Save". */
  saveLabel?: string;
  isSaveDisabled?: boolean;
  /** The part of the address that keeps the editor open, if it is shorter than the address at which it opened. */
  basePath?: string;
}

interface Navigation<Key extends string> extends Omit<SectionNavigationProps<Key>, 'sections'> {
  sections: readonly EditorSection<Key>[];
}

interface FormFrameProps<Key extends string> extends FormOptions {
  navigation: Navigation<Key>;
  content: RefObject<HTMLDivElement | null>;
  children: ReactNode;
}

function FormFrame<Key extends string>({
  navigation,
  content,
  saveLabel = __('Save'),
  isSaveDisabled,
  basePath,
  children,
  ...frame
}: FormFrameProps<Key>) {
  const { errors, touched } = FormBinding.useFormContext();
  const isWrong = (field: string) => Boolean(valueAt(errors, field) && valueAt(touched, field));
  const marked = {
    ...navigation,
    sections: navigation.sections.map(({ fields = [], badge, ...section }) => ({
      ...section,
      badge:
        badge === undefined && fields.some(isWrong) ? (
          <SectionErrorBadge label={__('Has errors in %{title}', { title: section.title })} />
        ) : (
          badge
        ),
    })),
  };
  return (
    <EditorFrame
      {...frame}
      menu={<SectionMenu {...marked} />}
      tabs={<SectionTabs {...marked} />}
      save={
        <FormSubmitButton size="l" isDisabled={isSaveDisabled}>
          {saveLabel}
        </FormSubmitButton>
      }
    >
      <FormBinding.Form className={form}>
        <FormBinding.FormError />
        <div
          ref={content}
          {...FormStructure.getWrapperProps({ hasDivider: true, css: { scrollMarginBlockStart: '[200px]' } })}
        >
          {children}
        </div>
      </FormBinding.Form>
      <UnsavedFormPrompt asksToContinue basePath={basePath} />
    </EditorFrame>
  );
}

interface OpenSectionProps<Key extends string> extends Navigation<Key> {
  content: RefObject<HTMLDivElement | null>;
}

/** Shows a section from its beginning, or, after a failed attempt to save, at its first error. */
function OpenSection<Key extends string>({
  sections,
  activeSection,
  navigateToSection,
  content,
}: OpenSectionProps<Key>) {
  const { errors } = FormBinding.useFormContext();
  const isOpenedForError = useRef(false);
  const showError = () => showFirstError(content.current?.closest('form') ?? null);

  useAfterFailedAttempt(() => {
    const wrong = sections.filter(({ fields = [] }) => fields.some((field) => valueAt(errors, field)));
    if (!wrong[0] || wrong.some(({ key }) => key === activeSection)) return showError();
    isOpenedForError.current = true;
    return navigateToSection(wrong[0].key);
  });

  const show = useEffectEvent(() => {
    if (isOpenedForError.current) showError();
    else content.current?.scrollIntoView({ block: 'start' });
    isOpenedForError.current = false;
  });
  useEffect(() => show(), [activeSection]);
  return null;
}

interface SectionedFormProps<Key extends string> extends FormOptions, Navigation<Key> {
  /** The open section. */
  children: ReactNode;
}

/** For a record with many fields: shows one section at a time. A failed save opens the one with the error. */
export function SectionedForm<Key extends string>({
  sections,
  activeSection,
  navigateToSection,
  children,
  ...options
}: SectionedFormProps<Key>) {
  const content = useRef<HTMLDivElement>(null);
  const navigation = { sections, activeSection, navigateToSection };
  return (
    <FormFrame {...options} content={content} navigation={navigation}>
      {children}
      <OpenSection {...navigation} content={content} />
    </FormFrame>
  );
}

interface LongFormProps<Key extends string> extends FormOptions {
  sections: readonly (EditorSection<Key> & { description?: ReactNode; content: ReactNode })[];
}

/** Shows all sections on one page. The list of sections follows the scrolling, and links to them. */
export function LongForm<Key extends string>({ sections, ...options }: LongFormProps<Key>) {
  const content = useRef<HTMLDivElement>(null);
  const inView = useSectionInView(content, sections[0]!.key);
  return (
    <FormFrame {...options} content={content} navigation={{ sections, ...inView }}>
      {sections.map(({ key, title, description, content: fields }) => (
        <FormStructure.Section key={key} data-section={key} css={{ scrollMarginBlockStart: '[72px]' }}>
          <FormStructure.Section.Header size="s" title={title} description={description} />
          <FormStructure.Section.Body>{fields}</FormStructure.Section.Body>
        </FormStructure.Section>
      ))}
    </FormFrame>
  );
}
