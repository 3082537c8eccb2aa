/*
 * Saves a new or an existing person and remembers between attempts what the server already has.
 * `attributesOf` works out what to send, and `send` creates or updates, depending on whether an id
 * is known. The refs carry that id and the last stored values from one attempt to the next without
 * a new render.
 */
import { useRef, useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import type { Employee } from '#src/core/entities/Employee.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { createEmployeeV2, readEmployeeList, updateEmployeeV2 } from '#src/core/entities/employeesApi.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { store } from '#src/core/store/store.ts';
import { changedFields } from '#src/core/values/changedFields.ts';
import type { FailedService, TeamMemberAttributes } from '#src/team/wire.ts';
import { readPerson } from './readPerson.ts';
import {
  type SavedAttributes,
  storedTeamMember,
  type TeamMemberValues,
  toAttributes,
} from './teamMemberValues.ts';

type Attributes = Partial<TeamMemberAttributes>;

interface Answer {
  data: { id: string };
  meta?: { errors?: readonly FailedService[] };
}

/** The person has been saved, except for the parts that these services store. */
export class ServicesFailedError extends Error {
  override name = 'ServicesFailedError';
  readonly services: readonly string[];
  constructor(errors: readonly FailedService[]) {
    super('Some services behind a team member have failed.');
    this.services = errors.map(({ service }) => service);
  }
}

/**
 * On creation the id is undefined and therefore missing from the JSON.
 */
const command = (attributes: object, id?: string) => ({ data: { type: 'employees', id, attributes } });

/**
 * Reads the store at the moment of the call, so it sees a list that has just been reloaded.
 */
const team = () => employeeSelectors.getEmployeeList(store.getState());

/** Saves a person only once, even if answers are lost: as soon as there is a record, the next attempt changes it. */
export function useSaveTeamMember(person: Employee | undefined, initialValues: TeamMemberValues) {
  const { permissions, viewCompensationSettings, manageMerchantAgreements } = usePermissions();
  // The ids known at the first render. They keep an older colleague with the same name from being
  // taken for the new record.
  const [before] = useState(() => new Set(team().map(({ id }) => id)));
  const newest = useRef(initialValues);
  const storedId = useRef(person?.id);

  // Moves the baseline for `changedFields` to what the server has now.
  async function readStored(id: string) {
    newest.current = storedTeamMember(await readPerson(id));
    return newest.current;
  }

  // Looks for a record whose answer was lost. The list must be reloaded first, since the store
  // can't know that record yet. The names match exactly because `toAttributes` has trimmed them.
  const withKey = useIdempotencyKey(async (lost: Partial<SavedAttributes>) => {
    await readEmployeeList();
    const arrived = team().find(
      ({ id, firstName, lastName }) =>
        !before.has(id) && firstName === lost.firstName && lastName === lost.lastName,
    );
    storedId.current = arrived?.id;
    return arrived !== undefined;
  });

  /**
   * For a new person, sends everything that the signed-in person may set; for an existing one, only what has changed.
   */
  function attributesOf(values: TeamMemberValues): Partial<SavedAttributes> {
    const attributes = toAttributes(values);
    // Depends on `person`, not on the stored id: a new person's second attempt sends the full set
    // again, as an update.
    if (person) return changedFields(toAttributes(newest.current), attributes);
    return {
      ...attributes,
      roleId: permissions ? attributes.roleId : undefined,
      wagesAndTimesheets: viewCompensationSettings ? attributes.wagesAndTimesheets : undefined,
      merchantAgreement:
        manageMerchantAgreements && values.merchantAgreement.active
          ? attributes.merchantAgreement
          : undefined,
    };
  }

  /** Gives the person's id. Rejects with a `ServicesFailedError` when only a part was saved. */
  async function send(attributes: Attributes): Promise<string> {
    const id = storedId.current;
    const { body } = id
      ? await updateEmployeeV2<Answer>(id, command(attributes, id))
      : await withKey(attributes, (idempotencyKey) =>
          createEmployeeV2<Answer>(command({ ...attributes, idempotencyKey })),
        );
    // Must come before the throw below; otherwise a partly saved new person would be created
    // again.
    storedId.current = body.data.id;
    const errors = body.meta?.errors ?? [];
    if (errors.length) throw new ServicesFailedError(errors);
    return body.data.id;
  }

  return {
    attributesOf,
    send,
    stored: person && { read: () => readStored(person.id), tables: ['employees'] as const },
  };
}
