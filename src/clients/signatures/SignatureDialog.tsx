/*
 * Lets someone sign by typing their name or by drawing, makes a file of it, uploads it and hands
 * the finished record to onSigned. The form holds the name, the title and the way of signing,
 * while the drawing lives outside React's state, in a SignaturePad reached through refs. On
 * submit, sign takes the path for the chosen way, hashes and uploads the file, reports the
 * signature and then closes. When a step fails, the error shows in the form and the dialog stays
 * open.
 */
import { Capacitor } from '@capacitor/core';
import { useRef, useState } from 'react';
import SignaturePad from 'signature_pad';
import { fieldColumn, tightColumn } from '#src/clients/shared/clientLayout.ts';
import { __, p__ } from '#src/clients/texts.ts';
import { offlineText } from '#src/core/rest/offline.ts';
import { getAppVersion } from '#src/core/startup/settings.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers, FormState } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { MissingLetterError } from './MissingLetterError.ts';
import type { AddSignatureProps } from '#src/clients/shared/Signature.ts';
import { SignatureFieldFrame, SignaturePadField, TypedSignature } from './signatureFields.tsx';
import {
  hashOfFile,
  normaliseDrawnSignatureSvg,
  toSignatureFile,
  typedSignatureToFile,
  uploadSignatureFile,
} from './signatureFiles.ts';

const Fields = FormBinding.of<Values>();

export const SIGNATURE_FIELDS = {
  NAME: 'name',
  TITLE: 'title',
  SIGNATURE_TYPE: 'signatureType',
  SIGNATURE_HASH: 'signatureHash',
} as const;

/**
 * Also the source of the type Values, so a new field starts here. 'text' means typed; sign treats
 * any other type as drawn. The hash stays empty until a signature has been stored.
 */
export const SIGNATURE_INITIAL_VALUES = { name: '', title: '', signatureType: 'text', signatureHash: '' };
type Values = typeof SIGNATURE_INITIAL_VALUES;

/**
 * What `upload` resolves to is spread into the record for onSigned, so a replacement must bring
 * the same fields as uploadSignatureFile.
 */
export default function SignatureDialog({
  defaultName = '',
  upload = (file) => uploadSignatureFile(file),
  onSigned,
  closeModal,
}: AddSignatureProps & RoutedModalProps) {
  const typed = useRef<SVGSVGElement>(null);
  const canvas = useRef<HTMLCanvasElement>(null);
  const pad = useRef<SignaturePad>(null);
  const form = useRef<FormState<Values>>(null);
  // Kept in state so that the function stays the same between renders. With a new one each time,
  // React would detach and attach the canvas again on each render, and each time a fresh pad would
  // replace the one being drawn on.
  const [attachPad] = useState(() => (element: HTMLCanvasElement | null) => {
    // React passes null when the canvas goes away, as on a switch to typing. The old pad lets go
    // of its listeners, and both refs become null, so a drawing doesn't survive the switch.
    pad.current?.off();
    canvas.current = element;
    pad.current = element && new SignaturePad(element, { minWidth: 1.2, maxWidth: 3 });
    // A finished stroke takes away the request to draw first. It goes through the form's ref
    // because this function is made outside the form's render function, where no helpers are at
    // hand.
    pad.current?.addEventListener('endStroke', () => form.current?.setErrors({}));
    // Otherwise the browser takes a quick stroke for a swipe, and the next tap would only stop its scrolling.
    element?.addEventListener('touchmove', (event) => event.preventDefault(), { passive: false });
  });

  async function sign(
    { name, title, signatureType }: Values,
    { setErrors, setFieldValue }: FormHelpers<Values>,
  ) {
    // Without a pad the call gives undefined, and `!== false` treats that like an empty pad. Past
    // this point a drawn signature is sure to have a pad, on which `pad.current!` below relies.
    if (signatureType !== 'text' && pad.current?.isEmpty() !== false)
      return setErrors({ _error: __('Draw your signature in the box first.') });
    try {
      const file =
        signatureType === 'text'
          ? await typedSignatureToFile(typed)
          : toSignatureFile(normaliseDrawnSignatureSvg(canvas, pad.current!.toSVG()));
      // Both work on the same file and need nothing from each other, so they run side by side. If
      // either fails, the catch takes over before onSigned is called.
      const [hash, stored] = await Promise.all([hashOfFile(file), upload(file)]);
      // Not awaited: the record below takes the hash from the local variable, since the values
      // passed to sign are those from the moment of submitting.
      void setFieldValue(SIGNATURE_FIELDS.SIGNATURE_HASH, hash);
      // The fields after the spread win over fields of the same name in `stored`.
      onSigned({
        ...stored,
        hash,
        signatoryName: name.trim(),
        signatoryTitle: title.trim(),
        platform: Capacitor.getPlatform(),
        userAgent: navigator.userAgent,
        appVersion: getAppVersion(),
      });
      // Comes after onSigned, so if that throws, the dialog stays open and shows an error.
      closeModal();
    } catch (error) {
      // A character that the fonts lack won't work on a second try either, so this message names
      // it and points to drawing.
      if (error instanceof MissingLetterError) {
        const { letter } = error;
        return setErrors({
          _error: __('“%{letter}” can’t be used in a typed signature. Draw your signature instead.', {
            letter,
          }),
        });
      }
      // The general text shows only when offlineText has nothing to say about the error.
      setErrors({ _error: offlineText(error) ?? __('The signature couldn’t be saved. Try again.') });
    }
  }

  return (
    <FormBinding
      initialValues={{ ...SIGNATURE_INITIAL_VALUES, name: defaultName }}
      onSubmit={sign}
      innerRef={form}
    >
      {({ values, setFieldValue }) => {
        const isTyped = values.signatureType === 'text';
        // Gives a segment its state and its action: while signatureType is 'text', way('text') is
        // selected and way('drawing') is not.
        const way = (type: string) => ({
          isSelected: values.signatureType === type,
          onAction: () => void setFieldValue(SIGNATURE_FIELDS.SIGNATURE_TYPE, type),
        });
        // Looks up the pad when pressed, so it empties the one on screen at that time.
        const clear = <LinkButton onAction={() => pad.current?.clear()}>{__('Clear')}</LinkButton>;
        return (
          <Modal isOpen title={__('Add signature')} onClose={() => closeModal()}>
            <Modal.Header />
            <Modal.Body>
              <Modal.Body.Section>
                <FormBinding.Form className={fieldColumn}>
                  <Fields.TextField
                    name={SIGNATURE_FIELDS.NAME}
                    label={__('Full name')}
                    maxLength={80}
                    validate={formValidators.required()}
                  />
                  <Fields.TextField
                    name={SIGNATURE_FIELDS.TITLE}
                    label={__('Title (optional)')}
                    maxLength={60}
                  />
                  <div className={tightColumn}>
                    <SegmentedControl aria-label={__('How to sign')}>
                      <SegmentedControl.Item label={p__('signature', 'Type')} {...way('text')} />
                      <SegmentedControl.Item label={__('Draw')} {...way('drawing')} />
                    </SegmentedControl>
                    <SignatureFieldFrame label={__('Signature')} labelContent={!isTyped && clear}>
                      {isTyped ? (
                        <TypedSignature ref={typed} name={values.name.trim()} />
                      ) : (
                        <SignaturePadField ref={attachPad} qaType="signature-pad" />
                      )}
                    </SignatureFieldFrame>
                  </div>
                  <FormBinding.FormError />
                </FormBinding.Form>
              </Modal.Body.Section>
            </Modal.Body>
            <Modal.Footer>
              <Modal.Footer.Content>
                <Button variant="secondary" onAction={() => closeModal()}>
                  {__('Cancel')}
                </Button>
                <FormSubmitButton>{__('Sign')}</FormSubmitButton>
              </Modal.Footer.Content>
            </Modal.Footer>
          </Modal>
        );
      }}
    </FormBinding>
  );
}
