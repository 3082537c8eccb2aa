/*
 * Shows the settings of an email block as groups of fields and writes each change straight back to
 * the builder's store. The block is the source of the values: a change goes out through
 * `toBlockChanges` and comes back as a new `block`. Errors are found separately and only shown, so
 * they don't hold a change back. A block that can't be drawn gets a short text instead of a form.
 */
import type { ReactNode } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { emailBuilderActions } from '#src/marketing/email-builder/builderStore.ts';
import { type EmailBlock, isDrawable, type KnownBlock } from '#src/marketing/email-builder/emailDocument.ts';
import { useAppDispatch } from '#src/marketing/email-builder/EmailBuilderProvider.tsx';
import { __ } from '#src/marketing/texts.ts';
import { toBlockChanges, toFormValues } from './blockFormValues.ts';
import { type BlockFormGroup, type FormItem, getForm } from './blockForms.ts';
import { formItemComponents } from './formItems.tsx';
import { LiveForm, useLiveForm } from './LiveForm.tsx';
import { findBlockErrors } from './validateBlocks.ts';

/**
 * The minimum of 0 lets the column become narrower than its content, which a plain `1fr` would
 * not.
 */
const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });
const group = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });
/**
 * Leaves room above a field that is scrolled to, so it doesn't end up right at the upper edge.
 */
const place = css({ scrollMarginBlockStart: '[76px]', tablet: { scrollMarginBlockStart: '[20px]' } });

export const FormGroup = ({ title, children }: { title?: string; children: ReactNode }) => (
  <section className={group}>
    {title && (
      <Text as="h3" font="body-m-semibold">
        {title}
      </Text>
    )}
    {children}
  </section>
);

/** A field can be scrolled to by its name. */
export function FormItemView({ item }: { item: FormItem }) {
  // The item's type picks the component, and the item itself supplies its props.
  const Item = formItemComponents[item.type];
  return (
    <div id={item.name} className={place}>
      <Item {...item} />
    </div>
  );
}

function BlockFormGroup({ title, items }: BlockFormGroup) {
  const { values } = useLiveForm();
  // `when` is asked again with the current values on each render, so a field can come and go while
  // another is edited. An item without it is always shown.
  const shown = items.filter(({ when }) => !when || when(values));
  // Without this a group whose fields are all hidden would leave its title behind.
  if (!shown.length) return null;
  return (
    <FormGroup title={title}>
      {shown.map((item) => (
        <FormItemView key={item.name} item={item} />
      ))}
    </FormGroup>
  );
}

function KnownBlockForm({ block }: { block: KnownBlock }) {
  const dispatch = useAppDispatch();
  // `lastData` stands in while there is no `data`, so the errors don't vanish in between.
  const { data, lastData } = useNewestRead(block, findBlockErrors);
  return (
    <LiveForm
      values={toFormValues(block)}
      errors={data ?? lastData}
      onChange={(changes) =>
        dispatch(
          emailBuilderActions.blocks.edit({ blockId: block.id, block: toBlockChanges(block, changes) }),
        )
      }
    >
      <div className={column}>
        {getForm(block).map((one) => (
          <BlockFormGroup key={one.name} {...one} />
        ))}
      </div>
    </LiveForm>
  );
}

/** The settings of a block. The block takes every change at once, also one that can't be sent like that. */
export const BlockForm = ({ block }: { block: EmailBlock }) =>
  isDrawable(block) ? (
    <KnownBlockForm block={block} />
  ) : (
    <Text font="body-s-regular">
      {__('This block can’t be changed here. It stays in your email as it is.')}
    </Text>
  );
