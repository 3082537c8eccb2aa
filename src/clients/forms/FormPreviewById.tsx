import { FormWaiting } from '#src/clients/form-filling/FormScreen.tsx';
import { FormPreview } from './FormPreview.tsx';
import { useFormSections } from './useFormSections.ts';

/** Loads a stored form and shows it as clients see it. */
export default function FormPreviewById({ formId }: { formId: string }) {
  return <LoadedPreview key={formId} formId={formId} />;
}

function LoadedPreview({ formId }: { formId: string }) {
  const { data: form, ...reading } = useFormSections(formId);
  return form ? <FormPreview form={form} /> : <FormWaiting {...reading} />;
}
