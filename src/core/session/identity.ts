/** The person to whom monitoring and analytics attribute what they record. */
interface Identity {
  workspaceId: string | null;
  userId: string | null;
}

let identity: Identity = { workspaceId: null, userId: null };

export const currentIdentity = () => identity;

export function handOverIdentity(next: Identity) {
  identity = next;
}
