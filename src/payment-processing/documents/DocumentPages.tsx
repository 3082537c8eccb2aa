import { useVerification } from '#src/payment-processing/verification/VerificationContext.ts';
import { valueAt } from '#src/shared-ui/forms/formState.tsx';
import { DocumentField } from './DocumentField.tsx';

export interface DocumentPage {
  label: string;
  isOptional?: boolean;
  qaType?: string;
}

/** The longest document that is asked for has two. */
const PLACES = [0, 1];

/** A document of whom the open step is about: the pages that were saved, until the form has others. */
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
  /** In the form. */
  path: string;
  savedIds: readonly string[];
}

interface DocumentPagesProps extends SavedDocument {
  pages: readonly DocumentPage[];
}

/** Each page is uploaded by itself: one that fails leaves the others. */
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
