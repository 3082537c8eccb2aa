/*
 * A gallery page for trying out the resource editor in its new, edit and duplicate modes against
 * the loaded resources. The buttons only navigate, and the modal's route, mounted at the end of
 * the list, is what shows the editor.
 */
import { WithBusiness } from '#src/catalog/frame/WithBusiness.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ResourceFormModal } from './ResourceFormModal.ts';
import { useResourceTypes } from './useResourceTypes.ts';

function Resources() {
  const { resourceTypes } = useResourceTypes();
  return (
    <Flex direction="vertical" gap="100" alignItems="flex-start">
      <Button onAction={() => ResourceFormModal.navigateTo(['new', 'new'])}>Add resource</Button>
      {resourceTypes.flatMap((type) =>
        type.resources.map(({ id, name }) => (
          <Flex key={id} as="fieldset" aria-label={name} gap="100" alignItems="center">
            {['edit', 'duplicate'].map((mode) => (
              <Button
                key={mode}
                variant="secondary"
                onAction={() => ResourceFormModal.navigateTo([mode, id])}
              >
                {mode}
              </Button>
            ))}
            <Text>{`${name} (${type.name})`}</Text>
          </Flex>
        )),
      )}
      <ResourceFormModal.Route />
    </Flex>
  );
}

export default {
  // The wrapper encloses the component that calls useResourceTypes, so the hook runs inside it.
  Resources: () => (
    <WithBusiness>
      <Resources />
    </WithBusiness>
  ),
};
