import { __ } from '#src/appointments/texts.ts';

/** Why somebody may not book this team member or resource, by the code with which the server refuses it. */
export const unassignedTexts = (): Partial<Record<string, string>> => ({
  EMPLOYEE_NOT_ASSIGNED: __(
    'You don’t have permission to book team members for services they don’t provide.',
  ),
  RESOURCE_NOT_ASSIGNED: __(
    'You don’t have permission to book resources that aren’t assigned to the service.',
  ),
});
