/*
 * Lists the entries it is given as quiet link buttons inside an error callout, where pressing a
 * message runs that entry's own onClick. SectionsView builds the entries and leaves the bar out
 * when there are none. The message doubles as the React key, so messages must differ.
 */
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { __ } from '#src/team/texts.ts';
import type { ErrorEntry } from './formErrorList.ts';

const list = css({ display: 'grid', justifyItems: 'start', gap: '50' });

/** The errors that prevent saving, in all sections of the form. */
export const ErrorBar = ({ entries }: { entries: readonly ErrorEntry[] }) => (
  <Callout
    role="alert"
    variant="error"
    title={__('Check these details before you save')}
    qaType="employee-form-error-bar"
  >
    <ul className={list}>
      {entries.map(({ message, onClick }) => (
        <li key={message}>
          <LinkButton variant="quiet" onAction={onClick}>
            {message}
          </LinkButton>
        </li>
      ))}
    </ul>
  </Callout>
);
