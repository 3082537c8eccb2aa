import type { ReactNode } from 'react';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';

const { Section } = FormStructure;

interface FormSectionProps {
  id?: string;
  title: string;
  description?: ReactNode;
  children: ReactNode;
}

export const FormSection = ({ id, title, description, children }: FormSectionProps) => (
  <Section id={id}>
    <Section.Header size="s" title={title} description={description} />
    <Section.Body>{children}</Section.Body>
  </Section>
);
