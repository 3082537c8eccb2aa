import type { Ref } from 'react';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { ActionListDropdown } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface AddVariableButtonProps {
  variables: readonly { name: string; label: string }[];
  onSelect: (name: string) => void;
  /** Small and without a border, for a toolbar; by default as large as the field beside it. */
  isInToolbar?: boolean;
  /** "m" beside other buttons instead of a field. */
  size?: 'm' | 'l';
  qaType?: string;
  /** The button itself, for editors that open the menu with "@". */
  ref?: Ref<HTMLButtonElement>;
}

/** A menu of variables, which are replaced for each reader. */
export const AddVariableButton = ({
  variables,
  onSelect,
  isInToolbar,
  size = 'l',
  qaType,
  ref,
}: AddVariableButtonProps) => (
  <ActionListDropdown
    placement="bottom start"
    popoverHeader={__('Add a variable')}
    actions={variables.map(({ name, label }) => ({
      key: name,
      label: label || name,
      onAction: () => onSelect(name),
    }))}
    triggerComponent={(anchor, props) => (
      <span ref={anchor as Ref<HTMLSpanElement>}>
        {isInToolbar ? (
          <Button
            {...props}
            ref={ref}
            qaType={qaType}
            variant="tertiary"
            size="s"
            icon={TagIcon}
            isLabelHidden
          >
            {__('Add a variable')}
          </Button>
        ) : (
          <TextField.Button {...props} ref={ref} qaType={qaType} size={size} icon={TagIcon} isLabelHidden>
            {__('Add a variable')}
          </TextField.Button>
        )}
      </span>
    )}
  />
);
