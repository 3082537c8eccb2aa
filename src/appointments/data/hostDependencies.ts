type Dependencies = Record<string, unknown>;

/** The record always stays the same object, so code that keeps it sees later additions. */
function createHostRegistry() {
  const hostDependencies: Dependencies = {};
  const setHostDependencies = (added?: Dependencies) => void Object.assign(hostDependencies, added);
  const injectHostDependencies = (added?: Dependencies) => setHostDependencies(added);
  return { hostDependencies, setHostDependencies, injectHostDependencies };
}

const { hostDependencies: _unread, ...writers } = createHostRegistry();

/** Takes the dependencies from the host, without giving access to them. */
export const privateHostRegistry = writers;

export const { hostDependencies, setHostDependencies, injectHostDependencies } = createHostRegistry();
