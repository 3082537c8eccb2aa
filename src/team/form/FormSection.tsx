/*
 * Wraps its children in a design-system section with a small header, so that the parts of the team
 * member form share one layout; id, description and suffix can be left out.
 */
import type { ReactNode } from 'react';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';

const { Section } = FormStructure;

interface FormSectionProps {
  id?: string;
  title: string;
  description?: ReactNode;
  /** At the end of the title's line. */
  suffix?: ReactNode;
  children: ReactNode;
}

export const FormSection = ({ id, title, description, suffix, children }: FormSectionProps) => (
  <Section id={id}>
    <Section.Header size="s" title={title} description={description} suffix={suffix} />
    <Section.Body>{children}</Section.Body>
  </Section>
);
