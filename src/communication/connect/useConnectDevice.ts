import { useDeviceClass } from '#src/shared-ui/viewport/deviceClass.ts';

export type ConnectDevice = 'desktop' | 'laptop' | 'tablet' | 'mobile';

/** How much room there is for panels. */
export function useConnectDevice(): ConnectDevice {
  const device = useDeviceClass();
  return device === 'small_tablet' ? 'mobile' : device;
}
