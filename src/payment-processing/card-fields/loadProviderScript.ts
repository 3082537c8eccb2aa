/**
 * Adds a provider's script to the page and answers with the global that it defines. Calls made
 * during loading share one promise, kept here under the global's name; later calls find the global
 * itself.
 */
const pending = new Map<string, Promise<unknown>>();

/** A global of a provider's script. It loads once; after a failure the next call tries again. */
export function loadProviderScript<Global>(address: string | undefined, name: string): Promise<Global> {
  const find = () => (globalThis as Record<string, unknown>)[name] as Global | undefined;
  const known = pending.get(name) as Promise<Global> | undefined;
  if (known) return known;
  const found = find();
  if (found) return Promise.resolve(found);
  // Comes after the lookups, so an address is needed only if the script has yet to load.
  if (!address) return Promise.reject(new Error(`The page's settings name no script for ${name}.`));

  const loading = new Promise<Global>((resolve, reject) => {
    const script = document.createElement('script');
    script.async = true;
    script.src = address;
    script.addEventListener('load', () => resolve(find()!));
    script.addEventListener('error', reject);
    document.head.append(script);
  }).finally(() => pending.delete(name));
  // Nothing above waits, so no other call can slip in before the promise is stored.
  pending.set(name, loading);
  return loading;
}
