import { useVerification } from '#src/payment-processing/verification/VerificationContext.ts';
import { valueAt } from '#src/shared-ui/forms/formState.tsx';
import { DocumentField } from './DocumentField.tsx';

export interface DocumentPage {
  label: string;
  isOptional?: boolean;
  qaType?: string;
}

/** The longest document has two pages. */
const PLACES = [0, 1];

/** A document about the person of the open step: the saved pages, until the form has others. */
export function useDocument(type: string, path: string) {
  const { legalEntity, personId } = useVerification();
  const owner = personId ? legalEntity.childEntities.find(({ id }) => id === personId) : legalEntity;
  const savedIds = owner?.documents.find((document) => document.type === type)?.fileIds ?? [];

  const idAt = (values: object, index: number) =>
    (valueAt(values, `${path}.${index}`) as string | undefined) ?? savedIds[index];
  const getDocuments = (values: object) => ({
    documents: [{ type, fileIds: PLACES.flatMap((index) => idAt(values, index) || []) }],
  });
  return { path, savedIds, getDocuments };
}

export interface SavedDocument {
  /** The document's path in the form. */
  path: string;
  savedIds: readonly string[];
}

interface DocumentPagesProps extends SavedDocument {
  pages: readonly DocumentPage[];
}

/** Each page is uploaded separately, so one that fails doesn't affect the others. */
export const DocumentPages = ({ path, savedIds, pages }: DocumentPagesProps) =>
  pages.map(({ isOptional, ...page }, index) => (
    <DocumentField
      key={page.label}
      {...page}
      name={`${path}.${index}`}
      savedId={savedIds[index]}
      isRequired={!isOptional}
    />
  ));
