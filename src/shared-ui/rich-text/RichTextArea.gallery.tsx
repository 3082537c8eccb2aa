/*
 * Shows the rich text field in two states, with and without an error, both starting from the same
 * HTML. Each field holds its own value: a change goes into state and from there back into the
 * field and into its description, which prints the same text as markdown.
 */
import { useState } from 'react';
import { htmlToMarkdown } from './markdown.ts';
import { RichTextArea } from './RichTextArea.tsx';

const VARIABLES = [
  { name: 'firstName', label: 'First name', isAvailable: true },
  { name: 'referralCode', label: 'Referral code', isAvailable: false },
];
/**
 * The referral code isn't available, so the toolbar's menu leaves it out. The markdown still has
 * "-referralCode-", as htmlToMarkdown only looks at names.
 */
const TEXT =
  '<p>Hi <span data-variable="firstName">First name</span>, <strong>20% off</strong> until Sunday with <span data-variable="referralCode">Referral code</span>:</p><ul><li>cuts</li><li><em>colour</em></li></ul>';

function Field({ error }: { error?: string }) {
  const [value, setValue] = useState(TEXT);
  return (
    <RichTextArea
      label="Paragraph"
      description={`As markdown: ${htmlToMarkdown(value, VARIABLES)}`}
      rows={5}
      toolbarExtensions={[
        ['bold', 'italic', 'underline', 'strikethrough'],
        ['bulletList', 'orderedList'],
        ['variables'],
      ]}
      variables={VARIABLES}
      value={value}
      error={error}
      onChange={setValue}
    />
  );
}

export default {
  'With formats, lists and variables': () => <Field />,
  'With an error': () => <Field error="Say what it is about." />,
};
