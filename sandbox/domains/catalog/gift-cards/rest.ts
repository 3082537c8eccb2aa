/*
 * Reads and saves the gift card settings of a business. Saving adds a new record made of the
 * latest one and the sent fields, and both routes treat the last record as the current one, so
 * earlier settings stay in the table.
 */
import { demandValid, isAmount, knownFields } from '#sandbox/http/sentFields.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, camelKeys, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { GiftCardSetting } from '#sandbox/model/prepaidTemplates.ts';
import { GIFT_CARD_CONSTANTS, GIFT_CARD_VALIDITY_PERIODS } from '#src/catalog/wire.ts';

/**
 * Serves twice: as the starting point for a business without settings, and as the list of fields
 * that a request may set.
 */
const BLANK: Omit<GiftCardSetting, 'id' | 'businessId' | 'validFrom'> = {
  saleChannel: 'in_store',
  isActive: true,
  values: [],
  validityPeriod: 'years_1',
};

/**
 * The business id goes out under the name `providerId`.
 */
const settingResource = ({ businessId, ...setting }: GiftCardSetting) =>
  resource('gift-card-configs', { ...setting, providerId: businessId });

export default restDomain(
  {
    'GET /gift-card-config': ({ tables, workspace }) => {
      const setting = tables.giftCardSettingsOf(workspace.id).at(-1);
      if (!setting) throw new Refusal(404, 'Gift cards haven’t been set up yet.');
      return jsonApi(settingResource(setting));
    },

    'POST /gift-card-config-create-requests': ({ world, tables, workspace, demand, body }) => {
      demand('POINT_OF_SALE_SETTINGS');
      const before = tables.giftCardSettingsOf(workspace.id).at(-1) ?? BLANK;
      const fields = { ...before, ...knownFields(BLANK, attributesOf(camelKeys(body))) };
      demandValid({
        values: Array.isArray(fields.values) && fields.values.every(isAmount),
        validityPeriod: GIFT_CARD_VALIDITY_PERIODS.includes(fields.validityPeriod),
        saleChannel: Object.values(GIFT_CARD_CONSTANTS.SALE_CHANNEL).includes(fields.saleChannel),
      });
      // `fields` may still carry the id and start time of the previous record, so the new ones
      // must come after the spread.
      const setting = tables.giftCardSettings.add({
        ...fields,
        id: tables.giftCardSettings.newId(workspace.id),
        businessId: workspace.id,
        validFrom: world.clock.now().toString(),
      });
      return jsonApi(settingResource(setting), {}, 201);
    },
  },
  '/services/gift-cards',
);
