/*
 * Shows a live preview next to the builder, with the status of the form above it. The form arrives
 * ready to display, while the status is taken from the builder store. Without sections, a hint
 * takes the place of the preview.
 */
import { statusTagOf } from '#src/clients/forms/formWords.ts';
import { FormPreview, type PreviewedForm } from '#src/clients/forms/FormPreview.tsx';
import { spreadRow } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsSmallDesktop } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useBuilder } from './consultationFormBuilderStore.tsx';

/**
 * The pane sticks while the sections scroll past. Its height is limited by the viewport, so a long
 * form scrolls inside the pane instead of running out of reach below the screen.
 */
const pane = css({
  position: 'sticky',
  top: '200',
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '200',
  maxHeight: '[calc(100dvh - 200px)]',
  overflowY: 'auto',
  marginBlockStart: '200',
  padding: '250',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
});

/** The form as clients will see it, beside the sections that it is made of. */
export function FormBeside({ form }: { form: PreviewedForm }) {
  const { status } = useBuilder().store.details;
  const isWhole = useIsSmallDesktop();
  return (
    <section className={pane} aria-label={__('Preview')} data-qa="form-beside">
      <div className={spreadRow}>
        <Text font="body-s-medium" color="neutralFaded">
          {__('Preview')}
        </Text>
        <Tag {...statusTagOf(status)} />
      </div>
      {form.sections.length ? (
        <FormPreview form={form} isWhole={isWhole} />
      ) : (
        <Text color="neutralFaded">{__('Add a section to see the form here.')}</Text>
      )}
    </section>
  );
}
