/*
 * Takes the name, colour key and description of a service group from a JSON:API request body and
 * has demandValid check that the name isn't blank and the colour is a known key.
 */
import { attributesOf } from '#sandbox/http/jsonApi.ts';
import type { ServiceGroup } from '#sandbox/model/catalog.ts';
import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import { demandValid } from '#sandbox/http/sentFields.ts';

/** The fields of a group of services, new or changed. */
export function readGroupFields(body: unknown) {
  const { name = '', appointmentColor = '', description = '' } = attributesOf<ServiceGroup>(body);
  // Object.hasOwn looks at own keys only, so an inherited one such as "toString" doesn't count as
  // a colour, and neither does the empty default.
  demandValid({
    name: name.trim(),
    appointmentColor: Object.hasOwn(APPOINTMENT_COLOR_KEYS, appointmentColor),
  });
  return { name, appointmentColor, description };
}
