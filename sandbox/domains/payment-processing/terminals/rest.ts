/*
 * Lets a business see, activate and rename its terminals, switch manual charges on and off, and
 * ask for a terminal. Every update of a terminal runs through change, which saves it, publishes it
 * and builds the answer. The order of steps matters: a terminal has to be activated before manual
 * charges can be switched, and switching them on also needs a service at its location, which a
 * route of its own sets up.
 */
import { reachableRow, visibleLocation } from '#sandbox/engines/access/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, type FieldError, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Terminal } from '#sandbox/model/terminals.ts';
import { isEmail } from '#src/core/validators/isEmail.ts';
import {
  TERMINAL_ALREADY_REQUESTED,
  type TerminalInquiryFields,
  TERMINAL_UNREACHABLE,
} from '#src/payment-processing/wire.ts';

const onWire = ({ businessId: _businessId, ...terminal }: Terminal) => resource('terminals', terminal);

/**
 * Comes first in every route here except the two that only read terminals.
 */
function demandTerminals({ demand }: Visit) {
  demand('PAYMENTS', 'EDIT_BILLING_INFO');
}

/**
 * The row is looked up through own before anything is written. Publishing comes after the write,
 * so whoever reads the terminal then finds the new fields.
 */
function change(visit: Visit, id: string | undefined, fields: Partial<Terminal>) {
  const { tables, world, workspace } = visit;
  const terminal = tables.terminals.change(visit.own(tables.terminals, id).id, fields);
  world.publish({ table: 'terminals', businessId: workspace.id, ids: [terminal.id] });
  return jsonApi(onWire(terminal));
}

/**
 * A name of spaces only is blank after trimming and is refused, as is a missing one.
 */
function readLabel(sent: unknown) {
  const label = String(sent ?? '').trim();
  if (!label)
    throw refusedForm([{ code: 'blank', field: 'label', detail: 'Enter a name for the terminal.' }]);
  return label;
}

/** Only an activated terminal takes amounts. */
function activeTerminal(visit: Visit, id: string | undefined) {
  const terminal = reachableRow(visit, visit.tables.terminals, id);
  if (terminal.stage !== 'active') throw new Refusal(409, 'This terminal hasn’t been activated yet.');
  return terminal;
}

const NEEDED = ['firstName', 'lastName', 'phoneNumber'] as const;

/**
 * Collects all faults instead of stopping at the first. With a valid email and only a first name,
 * it returns two: lastName and phoneNumber are blank.
 */
function faultsOf(sent: Partial<TerminalInquiryFields>): FieldError[] {
  const blank = NEEDED.filter((field) => !sent[field]).map((field) => ({ code: 'blank', field }));
  return isEmail(sent.email ?? '') ? blank : [...blank, { code: 'invalid', field: 'email' }];
}

export default restDomain({
  'GET /terminals': ({ tables, workspace }) => jsonApi(tables.terminalsOf(workspace.id).map(onWire)),
  'GET /terminals/:id': ({ tables, own, params }) => jsonApi(onWire(own(tables.terminals, params.id))),

  'PATCH /terminals/:id/activate': (request) => {
    const { world, tables, body, params } = request;
    demandTerminals(request);
    // Read before the change, because the new value depends on the old one.
    const { takesManualCharges } = reachableRow(request, tables.terminals, params.id);
    const { label, locationId } = attributesOf<Terminal>(body);
    const name = readLabel(label);
    const place = visibleLocation(request, locationId);
    // Checked after the form and before the write, so a silent terminal keeps its stage, name and
    // location.
    if (world.outside.terminal === 'silent')
      throw refusedForm([{ code: TERMINAL_UNREACHABLE, detail: 'The terminal isn’t responding.' }]);
    // Manual charges stay on only if they were on before and the chosen location has a service for
    // them. Activating a terminal again at a location without one switches them off.
    return change(request, params.id, {
      label: name,
      locationId: place.id,
      stage: 'active',
      status: 'online',
      takesManualCharges: takesManualCharges && Boolean(tables.manualChargeServices.get(place.id)),
    });
  },

  'PATCH /terminals/:id/rename': (request) => {
    demandTerminals(request);
    // The name is read before change is called, so a blank one is refused without touching the
    // terminal.
    return change(request, request.params.id, {
      label: readLabel(attributesOf<Terminal>(request.body).label),
    });
  },

  'PATCH /terminals/:id/manual-terminal-transactions/enable': (request) => {
    demandTerminals(request);
    const { id, locationId } = activeTerminal(request, request.params.id);
    // The services are stored under the id of their location, so this finds the one where the
    // terminal stands.
    if (!request.tables.manualChargeServices.get(locationId))
      throw new Refusal(409, 'Set up a service for manual charges at this location first.');
    return change(request, id, { takesManualCharges: true });
  },

  'PATCH /terminals/:id/manual-terminal-transactions/disable': (request) => {
    demandTerminals(request);
    // Switching off needs no service, but the terminal still has to be active.
    return change(request, activeTerminal(request, request.params.id).id, { takesManualCharges: false });
  },

  /** A location has one, however often it is asked for. */
  'POST /manual-charges/default-service-pricing-level': (request) => {
    const { tables, body } = request;
    demandTerminals(request);
    const { id } = visibleLocation(request, attributesOf<{ locationId: string }>(body).locationId);
    // An existing service is returned as it is, also with a 201, so the caller needn't know
    // whether it is new.
    const service = tables.manualChargeServices.get(id);
    return jsonApi(
      resource(
        'default-service-pricing-levels',
        service ?? tables.manualChargeServices.add({ id, name: 'Manual charge' }),
      ),
      {},
      201,
    );
  },

  'GET /terminal-inquiry': (request) => {
    demandTerminals(request);
    // A business without a request gets null, not a 404.
    const inquiry = request.tables.terminalInquiries.get(request.workspace.id);
    return jsonApi(inquiry ? resource('terminal-inquiries', inquiry) : null);
  },

  'POST /terminal-inquiry': (request) => {
    const { world, tables, workspace, body } = request;
    demandTerminals(request);
    // Comes before the check of the fields: with a request already open, even a faulty form is
    // answered with the 409.
    if (tables.terminalInquiries.get(workspace.id))
      throw refusedForm([{ code: TERMINAL_ALREADY_REQUESTED }], 409);
    const sent = attributesOf<TerminalInquiryFields>(body);
    const faults = faultsOf(sent);
    if (faults.length) throw refusedForm(faults);
    // The id and the time come after the sent fields, so they replace any that were sent along.
    // With the business's id as its own, the request is found again by the check above.
    const inquiry = tables.terminalInquiries.add({
      ...(sent as TerminalInquiryFields),
      id: workspace.id,
      createdAt: world.clock.now().toString(),
    });
    // No terminal has been added yet, so there are no ids to name.
    world.publish({ table: 'terminals', businessId: workspace.id, ids: [] });
    return jsonApi(resource('terminal-inquiries', inquiry), {}, 201);
  },
});
