/*
 * Gives each kind of form item the input that edits one field of an email block. A form looks up
 * the item's type in formItemComponents and renders the component found there with the item itself
 * as props; most of them pass the item's name to useLiveField, show the value and error it returns
 * and write back through its setValue. Nothing here keeps a copy of a value, so an input shows
 * what the live form holds at that render. The icon rows share Choices, and most of the drop-down
 * lists share OptionsItem, with wrappers that decide how a stored value without an option is
 * shown. The map is typed by FormItemType, so a new type doesn't compile until it has a component
 * here.
 */
import { type ComponentType, type ReactNode, use } from 'react';
import { CornerCircleIcon } from '#src/design-icons/CornerCircleIcon.tsx';
import { CornerRoundedIcon } from '#src/design-icons/CornerRoundedIcon.tsx';
import { CornerSharpIcon } from '#src/design-icons/CornerSharpIcon.tsx';
import { TextCenterIcon } from '#src/design-icons/TextCenterIcon.tsx';
import { TextJustifyIcon } from '#src/design-icons/TextJustifyIcon.tsx';
import { TextLeftIcon } from '#src/design-icons/TextLeftIcon.tsx';
import { TextRightIcon } from '#src/design-icons/TextRightIcon.tsx';
import { TypeBoldIcon } from '#src/design-icons/TypeBoldIcon.tsx';
import { TypeItalicIcon } from '#src/design-icons/TypeItalicIcon.tsx';
import { TypeStrikethroughIcon } from '#src/design-icons/TypeStrikethroughIcon.tsx';
import { TypeUnderlineIcon } from '#src/design-icons/TypeUnderlineIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { EMAIL_FONTS, FONT_STYLES } from '#src/marketing/email-builder/blockLooks.ts';
import { EmailBuilderContext } from '#src/marketing/email-builder/EmailBuilderContext.ts';
import type { ParagraphBlock, TitleBlock } from '#src/marketing/email-builder/emailDocument.ts';
import { useAppState } from '#src/marketing/email-builder/EmailBuilderProvider.tsx';
import { richTextToolsOf } from '#src/marketing/email-builder/richTextTools.ts';
import { useFriendRewards } from '#src/marketing/email-builder/useFriendRewards.ts';
import { __, p__ } from '#src/marketing/texts.ts';
import { RichTextArea } from '#src/shared-ui/rich-text/RichTextArea.tsx';
import {
  borderWidthOptions,
  customWidthLabel,
  FORM_ITEM_TYPES as ITEM,
  type FormItem,
  type FormItemType,
  paddingOptions,
  type SelectOption,
} from './blockForms.ts';
import { ColorField } from './ColorField.tsx';
import { DealFormItem } from './DealFormItem.tsx';
import { ImageFormItem } from './ImageFormItem.tsx';
import { LinkFormItem } from './LinkFormItem.tsx';
import { useLiveField, useLiveForm } from './LiveForm.tsx';

const column = css({ display: 'grid', gap: '75' });

/**
 * One button in a row of Choices. The label is hidden on screen, so the icon has to tell the
 * choices apart there.
 */
interface Choice {
  value: string;
  label: string;
  icon: DesignIconComponent;
}

/**
 * Knows nothing of the field behind it: isOn is asked for each button, so the same row serves one
 * choice (AlignItem) or several at once (FontStyleItem). If isOn accepts none of the values, no
 * button is selected. The visible label is aria-hidden because the control has the same words as
 * its aria-label, and a screen reader would otherwise read them twice.
 */
const Choices = ({
  label,
  choices,
  isOn,
  onPress,
}: {
  label: string;
  choices: readonly Choice[];
  isOn: (value: string) => boolean;
  onPress: (value: string) => void;
}) => (
  <div className={column}>
    <Text font="body-s-medium" aria-hidden>
      {label}
    </Text>
    <SegmentedControl aria-label={label} itemsDistribution="evenly" fixedWidth="100%">
      {choices.map(({ value, ...choice }) => (
        <SegmentedControl.Item
          key={value}
          {...choice}
          isLabelHidden
          isSelected={isOn(value)}
          onAction={() => onPress(value)}
        />
      ))}
    </SegmentedControl>
  </div>
);

/**
 * A function rather than a constant, like the other lists below, so that the labels are translated
 * when a form renders and not once when the module loads.
 */
const textAlignments = (): Choice[] => [
  { value: 'left', label: __('Left'), icon: TextLeftIcon },
  { value: 'center', label: __('Center'), icon: TextCenterIcon },
  { value: 'right', label: __('Right'), icon: TextRightIcon },
];
const justify = (): Choice => ({ value: 'justify', label: __('Justify'), icon: TextJustifyIcon });

/**
 * Justify is added at the end only for items that ask for it. If 'justify' is stored and the item
 * doesn't offer it, no button is selected and the value stays until one is pressed.
 */
function AlignItem({ name, label, withJustify }: FormItem) {
  const { value, setValue } = useLiveField<string>(name);
  return (
    <Choices
      label={label}
      choices={withJustify ? [...textAlignments(), justify()] : textAlignments()}
      isOn={(one) => one === value}
      onPress={setValue}
    />
  );
}

/**
 * The values are compared with the stored radius as text. A stored '8px' selects Rounded, while
 * '12px' selects nothing and is kept until a shape is pressed.
 */
const cornerShapes = (): Choice[] => [
  { value: '0px', label: __('Sharp'), icon: CornerSharpIcon },
  { value: '8px', label: __('Rounded'), icon: CornerRoundedIcon },
  { value: '40px', label: __('Circle'), icon: CornerCircleIcon },
];

function BorderRadiusItem({ name, label }: FormItem) {
  const { value, setValue } = useLiveField<string>(name);
  return <Choices label={label} choices={cornerShapes()} isOn={(one) => one === value} onPress={setValue} />;
}

const fontStyles = (): Choice[] => [
  { value: FONT_STYLES.BOLD, label: __('Bold'), icon: TypeBoldIcon },
  { value: FONT_STYLES.ITALIC, label: __('Italic'), icon: TypeItalicIcon },
  { value: FONT_STYLES.UNDERLINE, label: __('Underline'), icon: TypeUnderlineIcon },
  { value: FONT_STYLES.LINE_THROUGH, label: __('Strikethrough'), icon: TypeStrikethroughIcon },
];

/** Several styles can be chosen at once. */
function FontStyleItem({ name, label }: FormItem) {
  const { value = '', setValue } = useLiveField<string>(name);
  // The field holds all chosen styles in one string, with a space between them. Words that are not
  // in fontStyles are left out here, so they select no button and are gone from the field after
  // the next toggle.
  const words = value.split(' ').filter((word) => fontStyles().some((style) => style.value === word));
  // Takes a chosen style out, or adds a new one at the end, so the stored order follows the order
  // of pressing. With bold and italic on, pressing bold leaves italic alone; pressing italic then
  // leaves an empty list.
  const toggle = (word: string) => {
    const next = words.includes(word) ? words.filter((other) => other !== word) : [...words, word];
    // An empty list joins to '', which is stored as 'normal', so that "no style" is an explicit
    // value.
    setValue(next.join(' ') || 'normal');
  };
  return (
    <Choices label={label} choices={fontStyles()} isOn={(word) => words.includes(word)} onPress={toggle} />
  );
}

/**
 * Here the options are required, while a FormItem may come without them. That is why the entries
 * in formItemComponents fill in a list before they use OptionsItem or SizeItem.
 */
interface OptionsItemProps extends Pick<FormItem, 'name' | 'label' | 'helperText' | 'customOption'> {
  options: readonly SelectOption[];
}

/** A value without an option comes first, visible but impossible to choose. */
function OptionsItem({ name, label, helperText, options, customOption }: OptionsItemProps) {
  // The default matters for the comparison with customOption below: with an unset field and no
  // customOption, both sides would be undefined and equal, and reading the label would throw. A
  // customOption is shown only while its value is the current one, so it leaves the list as soon
  // as another option is chosen.
  const { value = '', error, setValue } = useLiveField<string>(name);
  return (
    <Select
      name={name}
      label={label}
      value={value}
      error={error}
      description={helperText}
      onChange={({ target }) => setValue(target.value)}
    >
      {customOption?.value === value && (
        <Select.Option value={value} disabled>
          {customOption.label}
        </Select.Option>
      )}
      {options.map((option) => (
        <Select.Option key={option.value} value={option.value}>
          {option.label}
        </Select.Option>
      ))}
    </Select>
  );
}

/** A size that is stored and has no option stays as it is until another one is chosen. */
function SizeItem({ options, ...item }: OptionsItemProps) {
  const { value = '' } = useLiveField<string>(item.name);
  // An exact comparison of text. With the options '8px' and '16px', a stored '13px' is not known,
  // so it is listed first as '13px' and can't be chosen again once it has been replaced.
  const isKnown = options.some((option) => option.value === value);
  // The customOption follows the spread, so it replaces one that the item may bring along.
  return (
    <OptionsItem {...item} options={options} customOption={isKnown ? undefined : { value, label: value }} />
  );
}

/**
 * Offers the first four widths unless the item has its own list. A stored width outside that list
 * is treated in one of two ways: if borderWidthOptions knows it, it is added at the end as a
 * normal option; if not, it is shown as a disabled one under the custom label.
 */
function BorderWidthItem({ options = borderWidthOptions().slice(0, 4), ...item }: FormItem) {
  const { value = '' } = useLiveField<string>(item.name);
  // Searches the full list and not just the widths on offer. If the fifth width is stored, it is
  // named but not offered, so the select shows five options until one of the first four is chosen.
  const named = borderWidthOptions().find((option) => option.value === value);
  const isOffered = options.some((option) => option.value === value);
  return (
    <OptionsItem
      {...item}
      options={named && !isOffered ? [...options, named] : options}
      customOption={named ? undefined : { value, label: customWidthLabel() }}
    />
  );
}

/**
 * Only the labels are translated; the values go into the block as they stand.
 */
const borderStyles = (): SelectOption[] => [
  { value: 'solid', label: __('Solid') },
  { value: 'dotted', label: __('Dotted') },
  { value: 'dashed', label: __('Dashed') },
];
const buttonWidths = (): SelectOption[] => [
  { value: 'auto', label: __('Fit to text') },
  { value: '100%', label: __('Full width') },
];

/**
 * The empty option stands for the theme's font. Choosing it stores undefined instead of '', and an
 * unset field reads as '' again, which selects that same option. A required font has no such
 * option. A stored font that EMAIL_FONTS lacks is listed under its own name, so that the select
 * can still show it.
 */
function FontFamilyItem({ name, label, isRequired }: FormItem) {
  const { value = '', setValue } = useLiveField<string>(name);
  const fonts = Object.keys(EMAIL_FONTS);
  return (
    <Select
      name={name}
      label={label}
      value={value}
      onChange={({ target }) => setValue(target.value || undefined)}
    >
      {!isRequired && <Select.Option value="">{p__('font family', 'Theme default')}</Select.Option>}
      {value && !fonts.includes(value) && <Select.Option value={value}>{value}</Select.Option>}
      {fonts.map((font) => (
        <Select.Option key={font} value={font}>
          {font}
        </Select.Option>
      ))}
    </Select>
  );
}

/**
 * The item's themeColor is a key of the theme and not a colour. It is looked up at each render, so
 * ColorField gets the new colour after the theme changes, and undefined if the item names no key.
 */
function ColorItem({ name, label, themeColor }: FormItem) {
  const { value, setValue } = useLiveField<string>(name);
  const theme = useAppState((state) => state.theme);
  return (
    <ColorField
      name={name}
      label={label}
      value={value}
      themeColor={themeColor && theme[themeColor]}
      onChange={setValue}
    />
  );
}

/**
 * An unset field is shown as empty text. Typing and then deleting stores '', not undefined.
 */
function TextItem({ name, label, placeholder, helperText }: FormItem) {
  const { value = '', error, setValue } = useLiveField<string>(name);
  return (
    <TextField
      name={name}
      label={label}
      placeholder={placeholder}
      value={value}
      error={error}
      description={helperText}
      onChange={({ target }) => setValue(target.value)}
    />
  );
}

/**
 * Unlike RichTextFormItem, this has no number of rows of its own: without one in the item, the
 * height is left to TextArea.
 */
function TextAreaItem({ name, label, placeholder, helperText, rows }: FormItem) {
  const { value = '', error, setValue } = useLiveField<string>(name);
  return (
    <TextArea
      name={name}
      label={label}
      placeholder={placeholder}
      value={value}
      error={error}
      rows={rows}
      showCounter={false}
      description={helperText}
      onChange={({ target }) => setValue(target.value)}
    />
  );
}

/**
 * The tools depend on the block as a whole, so this reads all the values of the form besides its
 * own field. The cast is not checked at run time: the item belongs in forms whose values are those
 * of a title or a paragraph.
 */
export function RichTextFormItem({ name, label, rows = 4 }: FormItem) {
  const { values } = useLiveForm();
  const { value = '', error, setValue } = useLiveField<string>(name);
  const { personalizationVariables } = use(EmailBuilderContext);
  return (
    <RichTextArea
      {...richTextToolsOf(values as unknown as TitleBlock | ParagraphBlock)}
      label={label}
      value={value}
      error={error}
      rows={rows}
      qaType={name}
      variables={personalizationVariables.all}
      onChange={setValue}
    />
  );
}

/**
 * A field that was never set counts as off; the first change stores a real true or false.
 */
function SwitchItem({ name, label }: FormItem) {
  const { value = false, setValue } = useLiveField<boolean>(name);
  return (
    <Switch
      name={name}
      label={label}
      isSelected={value}
      onChange={({ target }) => setValue(target.checked)}
    />
  );
}

/** For what is wrong with the block as a whole. */
export function BlockErrorMessage({ name }: FormItem) {
  // Only the error under this name is used and nothing is written, so the name needs no input of
  // its own in the form.
  const { error } = useLiveField(name);
  return error ? <Callout variant="error" title={error} /> : null;
}

/**
 * Takes nothing from the item. The strict comparison shows the notice only on a definite "no": any
 * other answer, undefined included, renders nothing.
 */
function RewardNotice() {
  return (
    useFriendRewards() === false && (
      <Callout
        variant="neutral"
        title={__('You haven’t set up referral rewards')}
        description={__('Set them up in your loyalty program before you mention them in this email.')}
      />
    )
  );
}

/** The field of each kind of item. */
export const formItemComponents: Readonly<Record<FormItemType, ComponentType<FormItem>>> = {
  [ITEM.ALIGN]: AlignItem,
  [ITEM.BLOCK_ERROR]: BlockErrorMessage,
  [ITEM.BORDER_RADIUS]: BorderRadiusItem,
  // The list is made inside the component, so its labels are translated at render. It follows the
  // spread and so replaces any options in the item.
  [ITEM.BORDER_STYLE]: (item): ReactNode => <OptionsItem {...item} options={borderStyles()} />,
  [ITEM.BORDER_WIDTH]: BorderWidthItem,
  [ITEM.BUTTON_WIDTH]: (item) => <OptionsItem {...item} options={buttonWidths()} />,
  [ITEM.COLOR]: ColorItem,
  [ITEM.DEAL]: DealFormItem,
  [ITEM.FONT_FAMILY]: FontFamilyItem,
  // Without options in the item, the list is empty and SizeItem shows the stored size as the
  // single, disabled entry.
  [ITEM.FONT_SIZE]: ({ options = [], ...item }) => <SizeItem {...item} options={options} />,
  [ITEM.FONT_STYLE]: FontStyleItem,
  [ITEM.IMAGE]: ImageFormItem,
  [ITEM.LINK]: LinkFormItem,
  // Uses SizeItem and not OptionsItem, so that a stored padding without an option stays visible.
  [ITEM.PADDING]: (item) => <SizeItem {...item} options={paddingOptions()} />,
  [ITEM.REWARD_NOTICE]: RewardNotice,
  // A value without an option is shown here only if the item brings a customOption for it.
  [ITEM.SELECT]: ({ options = [], ...item }) => <OptionsItem {...item} options={options} />,
  [ITEM.SWITCH]: SwitchItem,
  [ITEM.TEXT]: TextItem,
  [ITEM.TEXTAREA]: TextAreaItem,
  [ITEM.RICH_TEXT]: RichTextFormItem,
};
