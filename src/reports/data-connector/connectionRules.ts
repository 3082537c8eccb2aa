import { __ } from '#src/reports/texts.ts';

interface Connection {
  createdAt: string;
  createdByEmployeeId: string;
}

interface TeamMember {
  id: string;
  firstName: string;
}

/** Returns a function that describes when a connection was created and by whom. People who have left aren't named. */
export const toConnectionListItem =
  (team: readonly TeamMember[], writeDay: (moment: string) => string) =>
  <Row extends Connection>(connection: Row) => ({
    ...connection,
    description: __('Created %{createdAt} by %{employeeFirstName}', {
      createdAt: writeDay(connection.createdAt),
      employeeFirstName: team.find(({ id }) => id === connection.createdByEmployeeId)?.firstName ?? '',
    }),
  });

export const PASSWORD_MASK = '********';

export interface PasswordReset {
  fetching: boolean;
  data?: { password: string };
  error?: unknown;
}

/** A new password is available only until the page closes. */
export function getPasswordDisplayText({ fetching, data, error }: PasswordReset, isVisible: boolean) {
  if (fetching) return PASSWORD_MASK;
  if (isVisible && data) return data.password;
  return error ? __('Failed to generate password') : PASSWORD_MASK;
}
