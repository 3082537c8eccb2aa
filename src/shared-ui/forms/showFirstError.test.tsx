/*
 * Checks that `showFirstError` prefers a field's error mark to an alert that comes earlier in the
 * document.
 */
import { expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { FIELD_ERROR_CLASS } from '#src/design-system/foundations/elementIds.ts';
import { showFirstError } from './showFirstError.ts';

test('a refused form leads to its first wrong field, not to the toast that says so', () => {
  // Returns the class of the element it is called on, so that the assertion can tell the error
  // mark from the toast.
  const scrolled = vi.fn(function (this: Element) {
    return this.className;
  });
  Element.prototype.scrollIntoView = scrolled;
  const { container } = renderInTest(
    <>
      <p role="alert">Please correct all form errors.</p>
      <input name="right" />
      <div>
        <span className={FIELD_ERROR_CLASS} />
        <input name="wrong" />
      </div>
    </>,
  );
  showFirstError(container);
  expect(scrolled).toHaveReturnedWith(FIELD_ERROR_CLASS);
  expect(document.activeElement).toBe(container.querySelector('[name=wrong]'));
});
