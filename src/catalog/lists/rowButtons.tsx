/*
 * Provides a button that adds a record and one that removes it. Both drop what `onAction` returns,
 * so a promise isn't awaited and its failure must be handled by the caller.
 */
import { __ } from '#src/catalog/texts.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';

export const AddButton = ({
  onAction,
  children,
  qaType,
}: {
  onAction: () => unknown;
  children: string;
  qaType?: string;
}) => (
  <div>
    <Button
      variant="secondary"
      shape="pill"
      icon={PlusIcon}
      iconPosition="left"
      qaType={qaType}
      onAction={() => void onAction()}
    >
      {children}
    </Button>
  </div>
);

/**
 * The label is hidden but still names the record, so that the buttons of several rows can be told
 * apart.
 */
export const RemoveButton = ({ name, onAction }: { name: string; onAction: () => unknown }) => (
  <Button variant="tertiary" icon={TrashIcon} isLabelHidden onAction={() => void onAction()}>
    {__('Remove %{name}', { name })}
  </Button>
);
