/*
 * Hands a title, three benefits and two links to the shared introduction layout. The main button
 * leads to the set-up, the secondary one to the demo. It doesn't check whether a receptionist
 * exists, so whoever renders it has to decide that. The texts are translated while rendering, not
 * on import.
 */
import { receptionistDemoPath, RECEPTIONIST_SETUP_PATH } from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { AddOnIntroduction } from '#src/settings/shared/addOnParts.tsx';

/** Explains what the receptionist is for while the business has none. */
export default function ReceptionistIntroduction() {
  return (
    <AddOnIntroduction
      title={__('Never miss a call')}
      benefits={[
        __('It tells clients your prices and books appointments.'),
        __('Callers who want to speak to someone are transferred to your team.'),
        __('You choose its voice and what it says, and can read a transcript of every call.'),
      ]}
    >
      <Flex gap="100" wrap="wrap">
        <Button linkTo={RECEPTIONIST_SETUP_PATH}>{__('Set up')}</Button>
        <Button variant="secondary" linkTo={receptionistDemoPath()}>
          {__('Try talking to it first')}
        </Button>
      </Flex>
    </AddOnIntroduction>
  );
}
