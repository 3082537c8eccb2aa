/*
 * Changes the theme of the mail in the store, either field by field in a live form or all at once
 * with a preset card. Both ways end in `edit`, which dispatches a complete theme, not just the
 * difference. The form's values and the mark on the selected card are derived from the store's
 * theme again, so the panel keeps no copy that could drift.
 */
import { use } from 'react';
import { SelectableCard } from '#src/design-system/card/SelectableCard.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Swatch } from '#src/design-system/swatch/Swatch.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { FormGroup, FormItemView } from '#src/marketing/email-block-forms/BlockForm.tsx';
import { FORM_ITEM_TYPES as ITEM, type FormItem } from '#src/marketing/email-block-forms/blockForms.ts';
import { LiveForm } from '#src/marketing/email-block-forms/LiveForm.tsx';
import { __ } from '#src/marketing/texts.ts';
import { BuilderSidePanel } from './BuilderSidePanel.tsx';
import { emailBuilderActions } from './builderStore.ts';
import { EmailBuilderContext } from './EmailBuilderContext.ts';
import { type EmailTheme, type ThemePreset, withFooterColor } from './emailDocument.ts';
import { useAppDispatch, useAppState } from './EmailBuilderProvider.tsx';

/**
 * `keyof EmailTheme` makes a misspelt colour field fail to compile.
 */
const color = (name: keyof EmailTheme, label: string): FormItem => ({ type: ITEM.COLOR, name, label });

/**
 * A function, so `__` runs when the panel is drawn and not when the module loads. Each `name` is a
 * key of the theme, because the form gets the theme as its values and its changes are merged back
 * into it.
 */
const themeForm = (): { title: string; items: FormItem[] }[] => [
  {
    title: __('Background'),
    items: [
      color('templateBackgroundColor', __('Template background')),
      color('bodyBackgroundColor', __('Body background')),
    ],
  },
  {
    title: __('Body border'),
    items: [
      color('bodyBorderColor', __('Border color')),
      { type: ITEM.BORDER_STYLE, name: 'bodyBorderStyle', label: __('Border') },
      { type: ITEM.BORDER_WIDTH, name: 'bodyBorderWidth', label: __('Border width') },
      { type: ITEM.BORDER_RADIUS, name: 'bodyBorderRadius', label: __('Corner shape') },
    ],
  },
  {
    title: __('Text'),
    items: [
      { type: ITEM.FONT_FAMILY, name: 'fontFamily', label: __('Font'), isRequired: true },
      color('contentTextColor', __('Font color')),
    ],
  },
  {
    title: __('Buttons'),
    items: [
      color('buttonBackgroundColor', __('Button color')),
      color('buttonTextColor', __('Font color')),
      color('buttonBorderColor', __('Border color')),
    ],
  },
  {
    title: __('Other blocks'),
    items: [
      color('dividerColor', __('Divider color')),
      color('socialBackgroundColor', __('Social link background')),
      color('socialIconsColor', __('Social link color')),
    ],
  },
];

/**
 * The minimum of 0 lets both columns stay equally wide even when a preset has a long name.
 */
const presetGrid = css({ display: 'grid', gridTemplateColumns: 'repeat(2, minmax(0, 1fr))', gap: '150' });
const presetLook = css({ display: 'grid', gap: '100', padding: '150' });
const swatches = css({ display: 'flex', gap: '50' });

/**
 * The swatches have a fixed number and order, so the index can be their key. The colours couldn't:
 * a theme may use the same one twice.
 */
const PresetCard = ({
  preset: { name, theme },
  isSelected,
  onAction,
}: {
  preset: ThemePreset;
  isSelected: boolean;
  onAction: () => void;
}) => (
  <SelectableCard isSelected={isSelected} onAction={onAction} qaType="theme-preset">
    <div className={presetLook}>
      <div className={swatches}>
        {[theme.templateBackgroundColor, theme.buttonBackgroundColor, theme.contentTextColor].map(
          (shown, index) => (
            <Swatch key={index} size="s" color={shown} />
          ),
        )}
      </div>
      <Text font="body-s-medium" overflow="break">
        {name}
      </Text>
    </div>
  </SelectableCard>
);

/** Colours and fonts of the whole mail. What is chosen shows at once. */
export function ThemesPanel({ onClose }: { onClose?: () => void }) {
  const dispatch = useAppDispatch();
  const theme = useAppState((state) => state.theme);
  // A card is selected when its theme, put through the same `withFooterColor` as in `edit`, deeply
  // equals the current one. Changing a single colour by hand therefore deselects it, and two
  // presets with equal themes are both marked.
  const { themePresets } = use(EmailBuilderContext);
  // The current theme comes first, so `{ dividerColor }` alone replaces that one field and keeps
  // the rest. `withFooterColor` has to see the merged result, not the changes.
  const edit = (changes: Partial<EmailTheme>) =>
    dispatch(emailBuilderActions.theme.edit(withFooterColor({ ...theme, ...changes })));
  function close() {
    dispatch(emailBuilderActions.views.navigate({ name: 'CONTENT' }));
    onClose?.();
  }
  // Without presets the form stands alone. Titles and item names serve as keys, so a title must be
  // unique in the form and a name in its group.
  return (
    <BuilderSidePanel title={__('Themes')} onBack={close}>
      {themePresets.length > 0 && (
        <div className={presetGrid}>
          {themePresets.map((preset) => (
            <PresetCard
              key={preset.id}
              preset={preset}
              isSelected={deepEqual(withFooterColor(preset.theme), theme)}
              onAction={() => edit(preset.theme)}
            />
          ))}
        </div>
      )}
      <LiveForm values={{ ...theme }} onChange={edit}>
        {themeForm().map(({ title, items }) => (
          <FormGroup key={title} title={title}>
            {items.map((item) => (
              <FormItemView key={item.name} item={item} />
            ))}
          </FormGroup>
        ))}
      </LiveForm>
    </BuilderSidePanel>
  );
}
