import { type ReactNode, type RefObject, useEffect, useRef } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { valueAt } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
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
  onValidationError?: (errors: Record<string, unknown>) => void;
  children: ReactNode;
}

function FormFrame<Key extends string>({
  navigation,
  content,
  saveLabel = __('Save'),
  isSaveDisabled,
  basePath,
  onValidationError,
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
      <FormBinding.Form className={form} onValidationError={onValidationError}>
        <FormBinding.FormError />
        <div
          ref={content}
          {...FormStructure.getWrapperProps({ hasDivider: true, css: { scrollMarginBlockStart: '[200px]' } })}
        >
          {children}
        </div>
      </FormBinding.Form>
      <UnsavedFormPrompt basePath={basePath} />
    </EditorFrame>
  );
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
  ...options
}: SectionedFormProps<Key>) {
  const content = useRef<HTMLDivElement>(null);
  useEffect(() => {
    content.current?.scrollIntoView({ block: 'start' });
  }, [activeSection]);

  function showError(errors: Record<string, unknown>) {
    const wrong = sections.filter(({ fields = [] }) => fields.some((field) => valueAt(errors, field)));
    if (wrong[0] && !wrong.some(({ key }) => key === activeSection)) navigateToSection(wrong[0].key);
  }
  return (
    <FormFrame
      {...options}
      content={content}
      navigation={{ sections, activeSection, navigateToSection }}
      onValidationError={showError}
    />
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
