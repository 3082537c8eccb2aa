import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useDialogContext } from './DialogContext.ts';

/** The large title at the top of the body. It is hidden from screen readers, which read the header's title. */
export function ModalDialogHeaderInBody() {
  const { title, headerInBodySlot, isTitleHidden, compactHeader } = useDialogContext();
  if (isTitleHidden || compactHeader) return null;
  return (
    <Flex
      direction="vertical"
      gap="50"
      padding={{ default: ['0', '250', '200', '250'], tablet: ['0', '600', '200', '600'] }}
    >
      <Text aria-hidden font="header-m-semibold" overflow="break">
        {title}
      </Text>
      {headerInBodySlot && (
        <Text data-dialog-description color="neutralFaded">
          {headerInBodySlot}
        </Text>
      )}
    </Flex>
  );
}
ModalDialogHeaderInBody.displayName = 'Quorvel.DesignSystem.ModalDialog.HeaderInBody';
