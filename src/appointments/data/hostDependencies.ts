type Dependencies = Record<string, unknown>;

/** One record for the whole run: whoever holds it sees every later merge. */
function createHostRegistry() {
  const hostDependencies: Dependencies = {};
  const setHostDependencies = (added?: Dependencies) => void Object.assign(hostDependencies, added);
  const injectHostDependencies = (added?: Dependencies) => setHostDependencies(added);
  return { hostDependencies, setHostDependencies, injectHostDependencies };
}

const { hostDependencies: _unread, ...writers } = createHostRegistry();

/** Takes what a host hands over, and shows it to nobody. */
export const privateHostRegistry = writers;

export const { hostDependencies, setHostDependencies, injectHostDependencies } = createHostRegistry();
