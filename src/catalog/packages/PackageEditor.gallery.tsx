/*
 * Shows one button for each package modal mode and prints the last saved result as JSON, so the
 * editor can be tried by hand.
 */
import { useState } from 'react';
import { WithBusiness } from '#src/catalog/frame/WithBusiness.tsx';
import { PACKAGE_MODAL_MODES } from '#src/catalog/shared/packageModalModes.ts';
import { PackageTemplateModal } from '#src/catalog/shared/PackageTemplateModal.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

function Modes() {
  const [saved, setSaved] = useState<object>();
  // Target of the modes that need an existing template; `add` and `add-custom` navigate with 'new'
  // instead.
  const [templateId, setTemplateId] = useState('5000001');
  return (
    <Flex gap="100" wrap="wrap" alignItems="center">
      {Object.values(PACKAGE_MODAL_MODES).map((mode) => (
        <Button
          key={mode}
          variant="secondary"
          onAction={() =>
            PackageTemplateModal.navigateTo([
              mode,
              mode === 'add' || mode === 'add-custom' ? 'new' : templateId,
              'none',
            ])
          }
        >
          {mode}
        </Button>
      ))}
      <Text as="output">{JSON.stringify(saved)}</Text>
      <PackageTemplateModal.Route
        onSuccess={(result) => {
          setSaved(result);
          // After a package is added, the other buttons open that one, so it can be edited or
          // duplicated straight away. Results of other modes leave the id alone.
          if (result.mode === 'add') setTemplateId(result.templateId);
        }}
      />
    </Flex>
  );
}

export default {
  'Six modes': () => (
    <WithBusiness>
      <Modes />
    </WithBusiness>
  ),
};
