/*
 * Decides from the address whether its link belongs to another workspace, and acts on that.
 * `useWorkspaceDecision` compares the query with the active and the accessible workspaces. The
 * effect handles the cases that need no answer, and the dialog handles the one that does. Both end
 * in `redirectTo` with a cleaned address; the changed query then leads to a new decision.
 */
import { type ReactNode, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { switchWorkspace } from '#src/accounts/session/switchWorkspace.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { useActiveWorkspace } from '#src/core/session/currentWorkspace.ts';
import { removeWorkspaceUrlParams, resolveWorkspaceUrlParams } from '#src/core/startup/workspaceUrl.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { __ } from '#src/shell/texts.ts';

const ProviderSwitchModal = loadableWithRetry(() => import('./ProviderSwitchModal.tsx'));

function useWorkspaceDecision() {
  const hasWorkspaces = useFlag('VESKAR_FE_MULTIPLE_WORKSPACES');
  const { activeProvider = '' } = useActiveWorkspace();
  const workspaces = useSelector(userAccountSelectors.getUserAccountAccessibleWorkspaces) ?? [];
  const query = useLocationValue(({ search }) => search);
  const ids = workspaces.map(({ providerId }) => providerId);
  // Without the flag the resolver gets an empty query, so workspace parameters have no effect.
  return resolveWorkspaceUrlParams(hasWorkspaces ? query : '', activeProvider, ids);
}

/** The current address without its workspace parameters. */
function addressHere() {
  const { pathname, search, hash } = currentHistory().location;
  const query = removeWorkspaceUrlParams(search);
  // The question mark is added only if parameters remain: `/sales?ws_id=7&view=day#top` becomes
  // `/sales?view=day#top`, and `/sales?ws_id=7` becomes `/sales`.
  return `${pathname}${query && `?${query}`}${hash}`;
}

const stayHere = () => redirectTo(addressHere());
function moveTo(pid: string) {
  const address = addressHere();
  // Must come first, so that a rejected switch isn't tried again.
  redirectTo(address);
  return switchWorkspace(pid, address);
}

/** Follows links into another workspace: with `ws_id_d` immediately, with `ws_id` after a question. */
export function WorkspaceLinks({ children }: { children: ReactNode }) {
  const decision = useWorkspaceDecision();
  // Only some decisions carry a `pid`. As plain strings, it and the type keep the effect from
  // running again for an equal decision in a new object.
  const pid = 'pid' in decision ? decision.pid : '';

  useEffect(() => {
    if (decision.type === 'clean_same_workspace') stayHere();
    if (decision.type === 'auto_switch') void moveTo(pid);
    if (decision.type === 'invalid_pid') {
      stayHere();
      toastService.addErrorToast(__('You don’t have access to the workspace this link belongs to.'));
    }
  }, [decision.type, pid]);

  const isAsked = decision.type === 'show_modal';
  return (
    <>
      {/* The page waits until it is clear to which workspace the address belongs. */}
      {isAsked || decision.type === 'no_action' ? children : <PageSpinner />}
      {isAsked && (
        <AsideBoundary onFailure={stayHere}>
          <ProviderSwitchModal workspaceId={pid} onSwitch={() => moveTo(pid)} onStay={stayHere} />
        </AsideBoundary>
      )}
    </>
  );
}
