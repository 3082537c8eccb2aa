import {
  $create,
  $getState,
  $setState,
  createState,
  DecoratorNode,
  type DOMConversion,
  type EditorConfig,
} from 'lexical';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { chipLook } from './richTextLook.ts';
import type { TextChip } from './textChip.ts';

const faulty = css({ background: 'background.dangerFaded', color: 'foreground.danger' });

const chipState = createState('chip', {
  parse: (chip) => (chip ?? { text: '', label: '' }) as TextChip,
});

/** In HTML a chip is `<span data-variable="firstName">First name</span>`. */
const READ_CHIP: DOMConversion = {
  conversion: ({ dataset, textContent }) => ({
    node: $createChipNode({
      text: dataset.variable!,
      label: textContent || dataset.variable!,
      isFaulty: dataset.faulty !== undefined,
    }),
    // The label isn't part of the text.
    after: () => [],
    forChild: () => null,
  }),
  priority: 1,
};

/** A part of the text that is replaced when sent, and can only be deleted as a whole. */
export class ChipNode extends DecoratorNode<null> {
  $config() {
    return this.config('chip', {
      extends: DecoratorNode,
      stateConfigs: [{ stateConfig: chipState }],
      importDOM: { span: (element) => (element.dataset.variable ? READ_CHIP : null) },
    });
  }

  createDOM(_config: EditorConfig) {
    const { label, isFaulty } = $getState(this, chipState);
    const element = document.createElement('span');
    element.className = cx(chipLook, isFaulty && faulty);
    element.textContent = label;
    return element;
  }

  updateDOM() {
    return false;
  }

  getChip() {
    return $getState(this, chipState);
  }

  getTextContent() {
    return $getState(this, chipState).text;
  }

  /** The caret skips it: if it were selected, it couldn't be typed over. */
  isKeyboardSelectable() {
    return false;
  }
}

export const $createChipNode = (chip: TextChip) => $setState($create(ChipNode), chipState, chip);
