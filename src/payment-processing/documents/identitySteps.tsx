// The steps that ask for proof of identity. They are the same for the owner and each representative.
import { formValidators } from '#src/core/validators/formValidators.ts';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { __, p__ } from '#src/payment-processing/texts.ts';
import { useVerification } from '#src/payment-processing/verification/VerificationContext.ts';
import { VerificationScreen } from '#src/payment-processing/verification/VerificationScreen.tsx';
import { getFieldOptionLabel } from '#src/settings/shared/legalEntityOptionLabels.ts';
import type { IDENTITY_DOCUMENTS } from '#src/settings/wire.ts';
import { findChildWithVerificationProblem, getPersonName } from '#src/settings/shared/legalEntities.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { type DocumentPage, DocumentPages, type SavedDocument, useDocument } from './DocumentPages.tsx';

type IdentityDocument = (typeof IDENTITY_DOCUMENTS)[number];

/**
 * What differs between the documents on screen. The texts are functions, so they are looked up
 * when a step renders and not when the module loads.
 */
interface Look {
  tile: string;
  fields: string;
  /** The title of the screen that asks for it. */
  title: () => string;
  description: () => string;
  pages: () => DocumentPage[];
}

/**
 * The labels also serve as React keys in DocumentPages, so they have to differ within one
 * document.
 */
const bothSides = () => [{ label: __('Front') }, { label: p__('document', 'Back') }];
/**
 * The Record type makes an entry compulsory for each document in IDENTITY_DOCUMENTS. The order of
 * the entries is the order of the tiles.
 */
const LOOKS: Record<IdentityDocument, Look> = {
  PASSPORT: {
    tile: 'legalEntity-option-tile-passport',
    fields: 'passport-fields',
    title: () => __('Upload the passport'),
    description: () => __('Photo page'),
    pages: () => [{ label: __('Photo page') }],
  },
  DRIVERS_LICENSE: {
    tile: 'legalEntity-option-tile-drivers-license',
    fields: 'driver-license-fields',
    title: () => __('Upload the driver’s license'),
    description: () => __('Front and back'),
    pages: bothSides,
  },
  IDENTITY_CARD: {
    tile: 'legalEntity-option-tile-identity-card',
    fields: 'id-fields',
    title: () => __('Upload the ID card'),
    description: () => __('Front and back'),
    pages: bothSides,
  },
};
const TYPES = Object.keys(LOOKS) as IdentityDocument[];

const pagesLook = css({ display: 'grid', gap: '200' });

/**
 * The pages are stored below this path by their place, as document.attachment.0 and
 * document.attachment.1. It has to agree with the shape of Values, because paths are plain
 * strings.
 */
const ATTACHMENT = 'document.attachment';

interface Values {
  document?: { type?: IdentityDocument; attachment?: string[] };
}

const Fields = FormBinding.of<Values>();

/**
 * A new choice sets both pages to empty strings, and not to undefined, for a reason: DocumentField
 * and useDocument fall back on a saved upload with ??, so undefined would bring the saved page
 * back. Places left empty are dropped when the answer is built: a first page k1 and an empty
 * second one give the file ids [k1].
 */
function DocumentTypeField() {
  const { setFieldValue } = Fields.useFormContext();
  return (
    <Fields.RadioMultipleField
      name="document.type"
      label={__('Identity document')}
      isLabelHidden
      qaType="choose-document-type-toggle"
      options={TYPES.map((value) => ({
        value,
        label: getFieldOptionLabel(value),
        description: LOOKS[value].description(),
        qaType: LOOKS[value].tile,
      }))}
      validate={formValidators.requiredText(__('Choose a document'))}
      // The pages of another document prove nothing.
      onChange={() => void setFieldValue(ATTACHMENT, ['', ''])}
    />
  );
}

export const ChooseDocumentTypeStep = () => (
  <VerificationScreen
    name="choose-document-type"
    title={__('Choose an identity document')}
    subtitle={__('The document must be valid and show the name you entered earlier.')}
  >
    <DocumentTypeField />
  </VerificationScreen>
);

/**
 * Turns an empty choice into undefined, so that callers can use ?? for their fallback.
 */
const useChosenType = () => Fields.useFormContext().values.document?.type || undefined;
const asSharpAsThis = () =>
  __('Make sure the document is in color, shows all four corners and is easy to read.');

/**
 * The key on the type gives each document fresh fields. The driver's license and the ID card have
 * the same page labels, so without it React would keep the fields, with their upload state, when
 * one is swapped for the other. Unmounting also makes a field ignore an upload that is still under
 * way.
 */
const IdentityPages = ({ type, ...document }: { type: IdentityDocument } & SavedDocument) => (
  <div {...getQaProps(LOOKS[type].fields)} className={pagesLook}>
    <DocumentPages key={type} {...document} pages={LOOKS[type].pages()} />
  </div>
);

export function ProofOfIdentityStep() {
  const type = useChosenType() ?? 'PASSPORT';
  // Saved pages of this type appear as already uploaded. getDocuments is kept apart because it
  // goes to the screen, which needs it for the answer, while the rest goes to the fields.
  const { getDocuments, ...document } = useDocument(type, ATTACHMENT);
  return (
    <VerificationScreen
      name="proof-of-id-header"
      title={LOOKS[type].title()}
      subtitle={asSharpAsThis()}
      getExtra={getDocuments}
    >
      <IdentityPages type={type} {...document} />
    </VerificationScreen>
  );
}

/** For a document that the provider couldn't read: it has to be of the same person, and starts empty. */
export function UnreadableDocumentStep() {
  const { legalEntity } = useVerification();
  const type = useChosenType();
  // Hooks can't be skipped, so this runs before a type is chosen too. Its savedIds are left out on
  // purpose: the fields below get an empty list, so that the rejected pages aren't shown as
  // uploaded.
  const { getDocuments } = useDocument(type ?? '', ATTACHMENT);
  const child = findChildWithVerificationProblem(legalEntity);
  // Without a match the title names no one and childEntityId is undefined. With one, the answer
  // carries the person's id, so the new document is tied to the same person.
  const person = legalEntity.childEntities.find(({ id }) => id === child?.id);
  return (
    <VerificationScreen
      name="unreadable-document"
      title={
        person
          ? __('Upload another identity document for %{name}', { name: getPersonName(person) })
          : __('Upload another identity document')
      }
      subtitle={asSharpAsThis()}
      getExtra={(values: Values) => ({ ...getDocuments(values), childEntityId: person?.id })}
    >
      <DocumentTypeField />
      {type && <IdentityPages type={type} path={ATTACHMENT} savedIds={[]} />}
    </VerificationScreen>
  );
}
