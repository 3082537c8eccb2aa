import { useEffect } from 'react';
import { ConnectNavigationItem } from './ConnectNavigationItem.tsx';

interface QuorvelConnectButtonProps {
  variant: 'desktop' | 'mobile';
  /** Fetches the page's code, so that it is there when somebody presses. */
  preloadConnectRoot?: () => void;
}

export default function QuorvelConnectButton({ variant, preloadConnectRoot }: QuorvelConnectButtonProps) {
  useEffect(() => preloadConnectRoot?.(), [preloadConnectRoot]);
  return <ConnectNavigationItem variant={variant} />;
}
