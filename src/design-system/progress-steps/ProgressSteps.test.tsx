/*
 * Renders four steps and checks which become links and how many chevrons stand between them.
 */
import { expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { ProgressSteps } from './ProgressSteps.tsx';

test('steps already taken and enabled ones can be pressed, and the last has no chevron', () => {
  const { container } = renderInTest(
    <ProgressSteps>
      <ProgressSteps.Item variant="previous" text="Cart" linkTo="/cart" />
      <ProgressSteps.Item variant="current" text="Tips" />
      <ProgressSteps.Item enabled text="Payment" linkTo="/payment" />
      <ProgressSteps.Item text="Receipt" linkTo="/receipt" />
    </ProgressSteps>,
  );
  // "Tips" has no link to follow. "Receipt" has one, but it is a future step that isn't enabled,
  // so it must not become a link.
  expect([...container.querySelectorAll('a')].map((link) => link.textContent)).toEqual(['Cart', 'Payment']);
  // Four steps have three gaps.
  expect(container.querySelectorAll('.c-icon')).toHaveLength(3);
});
