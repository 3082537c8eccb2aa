import { isForMonitoring } from '#src/communication/data/reportConnectError.ts';
import { reportError, type ErrorExtra } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { TeamChatRequestError } from './TeamChatClient.ts';

export const TEAM_CHAT_AREA = { area: 'connect-partner' };

/** Shows the error to the person. Refusals by the chat's service go to monitoring as well, lost connections don't. */
export function reportTeamChatError(error: unknown, toastText?: string, extra?: ErrorExtra) {
  if (toastText) toastService.addErrorToast(toastText);
  const isWorthIt =
    error instanceof TeamChatRequestError ? error.status !== undefined : isForMonitoring(error);
  if (isWorthIt) reportError(error, extra, TEAM_CHAT_AREA);
}
