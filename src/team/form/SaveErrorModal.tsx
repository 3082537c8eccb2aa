/*
 * Names the sections that couldn't be saved and offers another attempt. The modal is open for as
 * long as it is mounted, so the parent opens and closes it by rendering it or not. Neither button
 * changes any state here; both only call the parent.
 */
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/team/texts.ts';

/**
 * Prefix of the modal's test ids. A section with the key 'wages' gets
 * 'employee-form-error-modal-wages', so renaming a section key changes its id too.
 */
const QA = 'employee-form-error-modal';
const list = css({ display: 'grid', gap: '100' });

interface SaveErrorModalProps {
  /** The sections whose service has failed. */
  sections: readonly { key: string; title: string }[];
  /**
   * Handed to the modal as it is, so it may return a promise.
   */
  onRetry: () => unknown;
  onClose: () => void;
}

/** Offers to save the failed sections again. The rest of the person has been saved. */
export const SaveErrorModal = ({ sections, onRetry, onClose }: SaveErrorModalProps) => (
  <ConfirmationModal
    isOpen
    title={__('Some details weren’t saved')}
    description={__('Everything else is saved, and what you typed is still here.')}
    confirmButtonText={__('Try again')}
    cancelButtonText={__('Close')}
    qaType={QA}
    cancelQaType={`${QA}-cancel`}
    confirmQaType={`${QA}-retry`}
    onConfirm={onRetry}
    onClose={onClose}
  >
    <ul className={list}>
      {sections.map(({ key, title }) => (
        <li key={key} data-qa={`${QA}-${key}`}>
          <Text font="body-s-semibold">{title}</Text>
        </li>
      ))}
    </ul>
  </ConfirmationModal>
);
