/*
 * Edits one colour, either as typed text or through a picker in a popover, and reports it to the
 * parent through onChange. The text being typed is kept here as a draft, so a half-written colour
 * stays visible while the parent keeps its last valid one. Leaving the field drops the draft, and
 * the parent's value shows again.
 */
import { useRef, useState } from 'react';
import { BrushIcon } from '#src/design-icons/BrushIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ColorPicker } from '#src/design-system/color-picker/ColorPicker.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Popover } from '#src/design-system/popover/Popover.tsx';
import { __ } from '#src/marketing/texts.ts';

const panel = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200', padding: '200' });

interface ColorFieldProps {
  label: string;
  name: string;
  value?: string;
  /** Applies while the block has no colour of its own. */
  themeColor?: string;
  onChange: (color: string | undefined) => void;
}

/** A colour of the mail, such as "#6950F3". Empty it follows the theme, where there is one to follow. */
export function ColorField({ label, name, value, themeColor, onChange }: ColorFieldProps) {
  // Undefined means that there is no draft. An empty string is a draft too, so a field that was
  // just cleared stays empty until it loses focus.
  const [typed, setTyped] = useState<string>();
  const [isOpen, setIsOpen] = useState(false);
  const place = useRef<HTMLDivElement>(null);
  // The swatch and the picker need a concrete colour, so black stands in when neither the block
  // nor the theme has one.
  const color = value ?? themeColor ?? '#000000';

  function type(text: string) {
    setTyped(text);
    // Only a # with six hex digits goes out, trimmed and in upper case: " #6950f3" is sent as
    // "#6950F3", while "#695" remains a draft.
    if (/^#[\da-f]{6}$/i.test(text.trim())) onChange(text.trim().toUpperCase());
    else if (!text.trim() && themeColor) onChange(undefined);
  }
  function follow() {
    setTyped(undefined);
    onChange(undefined);
    setIsOpen(false);
  }
  return (
    <div ref={place}>
      <TextField
        label={label}
        name={name}
        inputDir="ltr"
        value={typed ?? value ?? ''}
        placeholder={themeColor && __('Theme color')}
        prefix={<TextField.SwatchPrefix color={color} />}
        suffix={
          <TextField.ActionSuffix
            icon={BrushIcon}
            actionLabel={__('Choose a color')}
            onAction={() => setIsOpen(true)}
          />
        }
        onChange={({ target }) => type(target.value)}
        onBlur={() => setTyped(undefined)}
      />
      <Popover
        aria-label={label}
        width={312}
        triggerRef={place}
        state={{ isOpen, close: () => setIsOpen(false) }}
      >
        <div className={panel}>
          <ColorPicker value={color} onChange={(hex) => onChange(hex.toUpperCase())} />
          {themeColor && value && (
            <Button variant="secondary" isFull onAction={follow}>
              {__('Use the theme’s color')}
            </Button>
          )}
        </div>
      </Popover>
    </div>
  );
}
