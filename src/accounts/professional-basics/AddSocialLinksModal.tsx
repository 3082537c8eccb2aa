/*
 * Shows the given networks as a menu in a modal and reports the one that is chosen. The parent
 * owns the open state and the list, so this component keeps no state of its own.
 */
import { SOCIAL_NETWORKS } from '#src/accounts/professional-profile/socialNetworks.ts';
import { __ } from '#src/accounts/texts.ts';
import type { SocialNetworkType } from '#src/accounts/professional-profile/wire.ts';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';

interface AddSocialLinksModalProps {
  socialNetworks: readonly SocialNetworkType[];
  isOpen: boolean;
  onClose: () => void;
  /**
   * May return a promise or nothing; `choose` awaits either.
   */
  onSubmit: (type: SocialNetworkType) => unknown;
}

export function AddSocialLinksModal({ socialNetworks, isOpen, onClose, onSubmit }: AddSocialLinksModalProps) {
  async function choose(type: SocialNetworkType) {
    // The modal closes only after this has finished. If the promise is rejected, `onClose` isn't
    // called and the modal stays open.
    await onSubmit(type);
    onClose();
  }
  return (
    <Modal isOpen={isOpen} title={__('Add social links')} onClose={() => onClose()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <Menu size="l">
            <Menu.List>
              {socialNetworks.map((type) => (
                <Menu.Item
                  key={type}
                  label={SOCIAL_NETWORKS[type].label}
                  prefixIcon={SOCIAL_NETWORKS[type].icon}
                  qaType="social-network-list-item"
                  onAction={() => choose(type)}
                />
              ))}
            </Menu.List>
          </Menu>
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}
