/*
 * Serves the membership templates of a business as paid plans: listing, reading, creating,
 * changing, deleting and sorting them. What is sent passes through one reader, which lays it over
 * the earlier values and checks the result, whether the plan is new or changed. Answers about a
 * single plan are built in one place and carry a second resource with the number of memberships
 * sold from it. The routes that write first demand the PAID_PLANS permission. Deleting only marks
 * the template, so its row remains in the table.
 */
import {
  demandValid,
  isAmount,
  isChoice,
  knownFields,
  numberIn,
  sortedIdsOf,
  undeleted,
} from '#sandbox/http/sentFields.ts';
import { noContent } from '#sandbox/http/answers.ts';
import { attributesOf, camelKeys, jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { MembershipTemplate } from '#sandbox/model/prepaidTemplates.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { PAID_PLAN_TYPE, PAID_PLAN_VALIDITY_PERIOD } from '#src/catalog/wire.ts';

/**
 * What a request may set. The id, business, position and deletion mark are left out because the
 * routes set them.
 */
type Fields = Omit<MembershipTemplate, 'id' | 'businessId' | 'sortingId' | 'deletedAt'>;

/**
 * Serves twice: as the starting values of a new plan, and as the list of names that are picked
 * from a request.
 */
const BLANK: Fields = {
  name: '',
  description: '',
  availableOnline: false,
  color: 'purple',
  type: 'one-time',
  price: '',
  expirationPeriod: 'months_1',
  sessions: null,
  pricingLevelIds: null,
  taxRateId: null,
  termsAndConditions: '',
};

/**
 * The check covers the merged plan, not just what was sent, so changing one field also checks the
 * rest again.
 */
function readFields(before: Fields, body: unknown): Fields {
  const fields = { ...before, ...knownFields(BLANK, attributesOf(camelKeys(body))) };
  // The type is looked up among the values of its table, but the period among the keys of its own;
  // hasOwn keeps inherited names such as toString from passing. Sessions are null for unlimited or
  // a whole number above 0, so 0 and 2.5 fail.
  demandValid({
    name: String(fields.name).trim(),
    price: isAmount(fields.price),
    type: Object.values(PAID_PLAN_TYPE).includes(fields.type),
    expirationPeriod: Object.hasOwn(PAID_PLAN_VALIDITY_PERIOD, fields.expirationPeriod),
    sessions: fields.sessions === null || (Number.isInteger(fields.sessions) && fields.sessions > 0),
    pricingLevelIds: isChoice(fields.pricingLevelIds),
  });
  return fields;
}

/**
 * No list of levels means that the plan covers all of them, hence the word in place of a number.
 * An empty list counts as 0.
 */
const templateResource = (template: MembershipTemplate) =>
  resource(
    'paid-plans',
    { ...template, offerItemsCount: { servicePricingLevels: template.pricingLevelIds?.length ?? 'all' } },
    { paidPlanDetails: link('paid-plan-details', template.id) },
  );

/**
 * Counted anew from the memberships at each call, so there is no stored number to keep up to date.
 */
function detailsResource(tables: Tables, { id }: MembershipTemplate) {
  const sold = tables.memberships.where(({ templateId }) => templateId === id);
  return resource('paid-plan-details', { id, soldPaidPlanInstancesCount: sold.length });
}

const answerWith = (tables: Tables, template: MembershipTemplate, status = 200) =>
  jsonApi(templateResource(template), { included: [detailsResource(tables, template)] }, status);

/**
 * Reads the query once and returns the test for one template.
 */
function filterOf(tables: Tables, query: URLSearchParams) {
  const isOn = (name: string) => query.get(name) === 'true';
  // A filter that is absent or empty lets everything through. A one-time plan is compared as
  // one_off, so asking for recurring drops it.
  const allows = (name: string, value: string) => [value, '', null].includes(query.get(name));
  const serviceId = query.get('including-service-id');
  const levelId = query.get('including-service-pricing-level-id');
  // A service stands for all its levels and takes precedence over a single level. If neither is
  // given, wanted is falsy and covers lets every plan pass.
  const wanted = serviceId ? tables.pricingLevelsOf(serviceId).map(({ id }) => id) : levelId && [levelId];
  // If levels a and b are wanted and the plan has only a, it passes with some but not with every.
  const covers = (ids: string[]) =>
    !wanted ||
    wanted[isOn('include-all-service-pricing-levels') ? 'every' : 'some']((id) => ids.includes(id));

  // A plan without a list of levels covers everything, so it skips covers and can only be dropped
  // by the switch that excludes such plans.
  return ({ sessions, type, expirationPeriod, availableOnline, pricingLevelIds }: MembershipTemplate) =>
    allows('sessions-limit', sessions === null ? 'unlimited' : 'limited') &&
    allows('recurrence', type === 'recurring' ? 'recurring' : 'one_off') &&
    allows('expiration-period', expirationPeriod) &&
    (availableOnline || !isOn('only-available-online')) &&
    (pricingLevelIds
      ? !isOn('only-all-services-paid-plans') && covers(pricingLevelIds)
      : !isOn('exclude-all-services-paid-plans'));
}

export default restDomain(
  {
    'GET /paid-plans': ({ tables, workspace, query }) => {
      const { rows, total } = tables.membershipTemplateList(workspace.id, {
        search: query.get('search'),
        where: filterOf(tables, query),
        orderBy: query.get('sort-by') as 'name',
        descending: query.get('sort-order') === 'desc',
        offset: numberIn(query, 'offset'),
        limit: numberIn(query, 'limit'),
      });
      // totalCount is what the filters leave over all pages. totalEntries comes from a second call
      // without filters, whose limit of 0 asks for the number alone.
      return jsonApi(rows.map(templateResource), {
        included: rows.map((template) => detailsResource(tables, template)),
        meta: {
          totalCount: total,
          totalEntries: tables.membershipTemplateList(workspace.id, { limit: 0 }).total,
        },
      });
    },

    'GET /paid-plans/:id': ({ tables, params, own }) =>
      answerWith(tables, own(tables.membershipTemplates, params.id)),

    'POST /paid-plans': ({ tables, workspace: { id: businessId }, demand, body }) => {
      demand('PAID_PLANS');
      // The size of the table serves as the position. Deleted rows still count in it, so it lies
      // beyond any position that sorting hands out, and the new plan comes last.
      const template = tables.membershipTemplates.add({
        ...readFields(BLANK, body),
        id: tables.membershipTemplates.newId(businessId),
        businessId,
        sortingId: tables.membershipTemplates.size,
        deletedAt: null,
      });
      return answerWith(tables, template, 201);
    },

    'PATCH /paid-plans/:id': ({ tables, params, own, demand, body }) => {
      demand('PAID_PLANS');
      // A deleted plan can be read but not changed. The id is split off, as it names the row and
      // isn't one of the values to write.
      const { id, ...before } = undeleted(own(tables.membershipTemplates, params.id));
      const template = tables.membershipTemplates.change(id, readFields(before, body));
      return answerWith(tables, template);
    },

    'DELETE /paid-plans/:id': ({ world, tables, params, own, demand }) => {
      demand('PAID_PLANS');
      const { id, businessId } = own(tables.membershipTemplates, params.id);
      // Services that offer this plan as an extra must stop doing so, or they would point to a
      // deleted plan.
      for (const service of tables.servicesOf(businessId))
        tables.services.change(service.id, {
          upsellMembershipIds: service.upsellMembershipIds?.filter((offered) => offered !== id),
        });
      tables.membershipTemplates.change(id, { deletedAt: world.clock.now().toString() });
      return noContent();
    },

    'PATCH /paid-plans-batch-sorting': ({ tables, own, demand, body }) => {
      demand('PAID_PLANS');
      // Every id is looked up before the first position is written, so a refusal leaves the old
      // order whole. The ids c, a, b get the positions 0, 1, 2.
      const templates = sortedIdsOf(body).map((id) => own(tables.membershipTemplates, id));
      templates.forEach(({ id }, sortingId) => tables.membershipTemplates.change(id, { sortingId }));
      return noContent();
    },
  },
  '/services/memberships',
);
