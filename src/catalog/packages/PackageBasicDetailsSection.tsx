/*
 * Lays out the main part of the package form: name, category, theme, description, benefits, price
 * and validity. Plain fields bind to the form by name, whereas category, theme and benefits are
 * chosen in routed modals. Those routes are mounted here, next to the form context, so a modal
 * receives current form values as props and its callbacks write the result back. The buttons that
 * open them only navigate.
 */
import { useSelector } from 'react-redux';
import { useIsReadyToRenderInternalModals } from '#src/catalog/shared/packageModalModes.ts';
import { packageThemeOf } from '#src/catalog/shared/packageThemes.ts';
import { __ } from '#src/catalog/texts.ts';
import { PACKAGE_EXPIRATION_UNIT } from '#src/catalog/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { TextFieldPreview } from '#src/design-system/fields/TextFieldPreview.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { BenefitList } from './BenefitList.tsx';
import { BenefitWizardModal } from './BenefitWizard.tsx';
import { CategoryEditorModal, CategoryField, CategoryPickerModal } from './CategoryField.tsx';
import {
  formatBenefitsCount,
  PACKAGE_EXPIRATION_UNIT_LABELS,
  PACKAGE_FORM_FIELDS as FIELD,
  type Benefit,
  type PackageFormValues,
} from './packageForm.ts';
import { ThemePickerModal } from './ThemePicker.tsx';

const Fields = FormBinding.of<PackageFormValues>();

const { Section, Row } = FormStructure;

/**
 * The swatch has a fixed size and clips its content, so a theme image of other proportions is cut
 * off at the rounded edges.
 */
const swatch = css({
  width: '400',
  height: '300',
  borderRadius: 's',
  overflow: 'hidden',
  '& img': { height: 'fullHeight' },
});

export function PackageBasicDetailsSection() {
  const { values, setFieldValue } = Fields.useFormContext();
  // Comes from the provider in the Redux store and not from the form, as the price field needs it
  // only for display.
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  // The routes at the end of this component are rendered only once this is true; until then,
  // navigating to one of them finds no route here to show it.
  const { isReadyToRenderInternalModals } = useIsReadyToRenderInternalModals();
  const theme = packageThemeOf(values.theme);

  // Shared by two routes: a category just created is selected at once, in the same way as one
  // chosen in the picker.
  const setCategory = (id: string) => void setFieldValue(FIELD.CATEGORY, id);
  // Adds or replaces by id, so the wizard needn't say which it did. This relies on a new draft
  // having an id that no listed benefit uses.
  function saveBenefit(benefit: Benefit) {
    // With benefits a, b and c, saving b gives place 1 and replaces it there, so the order stays.
    // An unknown id gives -1 and is appended; `with(-1, …)` would overwrite the last benefit
    // instead.
    const place = values.rewards.findIndex(({ id }) => id === benefit.id);
    void setFieldValue(
      FIELD.REWARDS,
      place < 0 ? [...values.rewards, benefit] : values.rewards.with(place, benefit),
    );
  }

  // The benefits header shows the count, or a general sentence when the count text is empty. Price
  // and validity may be left empty while editing, and the validity number takes no decimals. The
  // unit labels are functions called during render, so each text is looked up at that time. The
  // theme image has an empty `alt`, since the theme's name is shown beside it.
  return (
    <>
      <Section>
        <Section.Header size="s" title={__('Basic details')} />
        <Section.Body>
          <Fields.TextField
            name={FIELD.NAME}
            label={__('Package name')}
            placeholder={__('e.g. Five blow-dries')}
            maxLength={255}
          />
          <Row splitEqually>
            <CategoryField />
            <TextFieldPreview
              label={__('Theme')}
              value={theme.label}
              prefix={
                <TextFieldPreview.Prefix>
                  <div className={swatch}>
                    <Image src={theme.imageUrl} alt="" />
                  </div>
                </TextFieldPreview.Prefix>
              }
              onAction={() => ThemePickerModal.navigateTo()}
            />
          </Row>
          <Fields.TextArea name={FIELD.DESCRIPTION} label={__('Description')} maxLength={1000} />
        </Section.Body>
      </Section>

      <Section>
        <Section.Header
          size="s"
          title={__('Benefits')}
          description={formatBenefitsCount(values.rewards) || __('What clients get with this package.')}
        />
        <Section.Body>
          <BenefitList />
        </Section.Body>
      </Section>

      <Section>
        <Section.Header size="s" title={__('Price and validity')} />
        <Section.Body>
          <Fields.AmountField
            name={FIELD.PRICE}
            label={__('Price')}
            currencySymbol={currencySymbol}
            onlyPositive
            allowEmpty
          />
          <Row splitEqually direction="row">
            <Fields.AmountField
              name={FIELD.EXPIRATION_VALUE}
              label={__('Valid for')}
              precision={0}
              onlyPositive
              allowEmpty
            />
            <Fields.Select name={FIELD.EXPIRATION_UNIT} label={__('Period')}>
              {Object.values(PACKAGE_EXPIRATION_UNIT).map((unit) => (
                <Fields.Select.Option key={unit} value={unit}>
                  {PACKAGE_EXPIRATION_UNIT_LABELS[unit]()}
                </Fields.Select.Option>
              ))}
            </Fields.Select>
          </Row>
        </Section.Body>
      </Section>

      {isReadyToRenderInternalModals && (
        <>
          <ThemePickerModal.Route
            initialTheme={values.theme}
            onChoose={(chosen) => void setFieldValue(FIELD.THEME, chosen)}
          />
          <CategoryEditorModal.Route onCreated={setCategory} />
          <CategoryPickerModal.Route chosenId={values.category} onChoose={setCategory} />
          <BenefitWizardModal.Route benefits={values.rewards} onApply={saveBenefit} />
        </>
      )}
    </>
  );
}
