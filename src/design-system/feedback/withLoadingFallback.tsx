import type { ComponentType } from 'react';

/** A component that renders its fallback, with the same properties, while `isLoading`. */
export function withLoadingFallback<Props extends object>(
  Component: ComponentType<Props>,
  Fallback: ComponentType<Props>,
) {
  const WithLoadingFallback = ({ isLoading = false, ...rest }: Props & { isLoading?: boolean }) => {
    const Shown = isLoading ? Fallback : Component;
    return <Shown {...(rest as unknown as Props)} />;
  };
  return WithLoadingFallback;
}
