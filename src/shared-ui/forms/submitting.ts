import type { SyntheticEvent } from 'react';
import { showFirstError } from './showFirstError.ts';

/** For a form without a `FormBinding`: submits it, and then leads to the first field with an error. */
export function submitting(submit: () => unknown) {
  async function run(form: HTMLFormElement) {
    await submit();
    // By then, the errors have been rendered.
    requestAnimationFrame(() => showFirstError(form));
  }
  return (event: SyntheticEvent<HTMLFormElement>) => {
    event.preventDefault();
    void run(event.currentTarget);
  };
}
