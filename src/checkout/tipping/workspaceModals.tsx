/*
 * Two routed modals edit the tip settings of the workspace, one the percentage values and the
 * other what the tip is calculated on. Each fills a FormBinding from `useWorkspaceTipValues`,
 * submits through the function from `useUpdateTipSettings`, and closes once that save resolves.
 * Each form holds a single key of the settings, so saving one does not send the other.
 */
import { __ } from '#src/checkout/texts.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TipCalculationFields, TipPercentageFields } from './tipFields.tsx';
import {
  TIP_SETTINGS_FIELDS,
  tipCalculationConverters,
  tipPercentageValidation,
} from './tipSettingsValues.ts';
import {
  readWorkspaceTipValues,
  TIPS_STORED,
  useUpdateTipSettings,
  useWorkspaceTipValues,
} from './tipSettingsWrites.ts';

/** A toast has shown the error, and the form stays as it is. */
const alreadyShown = () => {};

const DefaultTipValuesForm = ({ onClose }: { onClose: () => void }) => (
  <SettingsModalForm
    title={__('Default tip values')}
    description={__(
      'Clients will see these options while tipping in-store and online depending on your settings. They can always add their own custom amount.',
    )}
    width="medium"
    isEdit
    onClose={onClose}
  >
    <TipPercentageFields />
  </SettingsModalForm>
);

/**
 * Both handlers go to one `then`: a rejected save ends in `alreadyShown` and leaves the modal
 * open, while an error thrown by `closeModal` itself would not be swallowed.
 */
function EditDefaultTipValues({ closeModal }: RoutedModalProps) {
  const { percentageValues } = useWorkspaceTipValues();
  const save = useUpdateTipSettings();
  return (
    <FormBinding
      initialValues={{ percentageValues }}
      stored={{
        ...TIPS_STORED,
        // Cut down to the one key this form holds, so that it has the same shape as
        // `initialValues`. It stands after the spread, so it wins over a `read` in TIPS_STORED.
        read: async () => ({ percentageValues: (await readWorkspaceTipValues()).percentageValues }),
      }}
      validate={tipPercentageValidation(TIP_SETTINGS_FIELDS.percentageValues)}
      validateOnChange={false}
      onSubmit={(values) => save(values).then(() => closeModal(), alreadyShown)}
    >
      <DefaultTipValuesForm onClose={closeModal} />
    </FormBinding>
  );
}

export const TipCalculationForm = ({ onClose }: { onClose: () => void }) => (
  <SettingsModalForm
    title={__('Tip calculation')}
    description={__('Define which items to include in the base amount for tip calculations')}
    width="medium"
    isEdit
    onClose={onClose}
  >
    <TipCalculationFields />
  </SettingsModalForm>
);

/**
 * Unlike the percentages, which are saved just as the form holds them, the calculation has a form
 * shape of its own. `toAttributes` turns it into what the save expects, and this must happen on
 * submit, as `initialValues` and `read` both use the form shape.
 */
function EditTipCalculation({ closeModal }: RoutedModalProps) {
  const { tipCalculation } = useWorkspaceTipValues();
  const save = useUpdateTipSettings();
  return (
    <FormBinding
      initialValues={{ tipCalculation }}
      stored={{
        ...TIPS_STORED,
        read: async () => ({ tipCalculation: (await readWorkspaceTipValues()).tipCalculation }),
      }}
      onSubmit={(values) =>
        save(tipCalculationConverters.toAttributes(values.tipCalculation)).then(
          () => closeModal(),
          alreadyShown,
        )
      }
    >
      <TipCalculationForm onClose={closeModal} />
    </FormBinding>
  );
}

export const EditDefaultTipValuesModal = createModalRoute(EditDefaultTipValues, 'edit');
export const EditTipCalculationModal = createModalRoute(EditTipCalculation, 'tip-calculation');
