/*
 * Shows the form for a store's settings: whether clients can order online, where they pick orders
 * up, and whether and from where orders are delivered. toStoreDetails turns the shop, or null,
 * into the starting values, and StoreEditor supplies the dialog and the saving. The same form
 * serves to open a store and to change one; only the title differs.
 */
import { useSelector } from 'react-redux';
import type { getPannockShopDetails } from '#src/checkout/shared/storeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/marketing/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { LocationField, LocationsField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { readStoreDetails, saveStoreDetails, type StoreDetails, toStoreDetails } from './storeApi.ts';
import { StoreEditor } from './StoreEditor.tsx';

/**
 * Ties the field components to StoreDetails, so that their names are checked against its keys.
 */
const Fields = FormBinding.of<StoreDetails>();

const column = css({ display: 'grid', gap: '300' });

interface StoreDetailsEditorProps {
  /** Null before the business has a store. */
  shop: ReturnType<typeof getPannockShopDetails>;
  /**
   * Saving goes by the business rather than the shop, since there may be no shop yet.
   */
  businessId: string;
}

/** Opens the store or takes it offline, and says how orders reach clients. */
export function StoreDetailsEditor({
  shop,
  businessId,
  closeModal,
}: StoreDetailsEditorProps & RoutedModalProps) {
  const currencySymbol = useSelector(providerSelectors.getCurrencySymbol);
  // Clients need at least one way to get their order: no pickup location is accepted only while
  // isDelivered is on. With no locations and delivery off, the pickup field shows its error;
  // switching delivery on lifts it, but brings in the field for the sending location, which is
  // then required.
  return (
    <StoreEditor
      title={shop ? __('Store details') : __('Open your store')}
      description={__('Clients pay online, and pick up their order or have it delivered.')}
      initialValues={toStoreDetails(shop)}
      stored={{ read: readStoreDetails }}
      onSave={(details) => saveStoreDetails(businessId, details)}
      closeModal={closeModal}
    >
      {({ isDelivered }) => (
        <div className={column}>
          <Fields.SwitchField name="isOnline" label={__('Clients can order online')} />
          <LocationsField<StoreDetails>
            name="pickupLocationIds"
            label={__('In-store pickup')}
            validate={(ids: string[]) =>
              ids.length || isDelivered
                ? undefined
                : __('Choose where clients pick up their orders, or deliver them.')
            }
          />
          <Fields.SwitchField name="isDelivered" label={__('Deliver orders')} />
          {isDelivered && (
            <>
              <LocationField<StoreDetails>
                name="shippingLocationId"
                label={__('Ships from')}
                validate={formValidators.requiredText(__('Choose the location from which you send orders.'))}
              />
              <Fields.AmountField
                name="deliveryPrice"
                label={__('Delivery price')}
                currencySymbol={currencySymbol}
                onlyPositive
              />
            </>
          )}
        </div>
      )}
    </StoreEditor>
  );
}
