/*
 * Plays through an expired session three times with a real form: the same person returns, somebody
 * else comes first, and the person signs out. The rounds share the entries that `useUnfinished`
 * keeps in memory, so their order matters.
 */
import { act, createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { apiEventEmitter } from '#src/core/rest/apiEvents.ts';
import { resetData } from '#src/core/store/dataEpoch.ts';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import type { FormState } from './formState.tsx';
import { FormBinding } from './FormBinding.tsx';
import { takeUnfinishedAddress } from './useUnfinished.ts';

const Fields = FormBinding.of<Record<'name' | 'password' | 'holder', string>>();
const EMPTY = { name: '', password: '', holder: '' };

const form = createRef<FormState<typeof EMPTY>>();

function open() {
  return renderInTest(
    <FormBinding initialValues={EMPTY} innerRef={form} onSubmit={() => {}}>
      <FormBinding.Form>
        <Fields.TextField name="name" label="Name" />
        <Fields.PasswordField name="password" label="Password" />
        <Fields.TextField name="holder" label="Name on card" autoComplete="cc-name" />
      </FormBinding.Form>
    </FormBinding>,
  );
}

test('after an expired session, only the same person finds the form as it was, without its secrets', async () => {
  // Decides whose entries are kept and found, since they are stored under this id.
  const person = vi.spyOn(userAccountSelectors, 'getUserAccountProfile');
  function signIn(id: string) {
    person.mockReturnValue({ id } as never);
    resetData();
  }
  async function enterAndExpire() {
    signIn('ann');
    const { unmount } = open();
    // `password` is left out because of its type and its name, `holder` only because of its
    // "cc-name" autocomplete.
    await act(() => form.current!.setValues({ name: 'Wanda', password: 'secret', holder: 'W. Hall' }));
    // Must come before `unmount`: the entries are read from forms that are still open, and the
    // secret fields are looked up in the document.
    apiEventEmitter.emit('unauthorized');
    unmount();
  }
  async function reopen() {
    const { unmount } = open();
    await act(async () => {});
    const { values } = form.current!;
    unmount();
    return values;
  }

  await enterAndExpire();
  signIn('ann');
  expect(await reopen()).toEqual({ ...EMPTY, name: 'Wanda' });
  // Restoring removes the entry, so it fills only one form.
  expect(await reopen(), 'the next new form').toEqual(EMPTY);
  // Restoring in the form also forgets the address, so nobody is led back there again.
  expect(takeUnfinishedAddress('ann')).toBeUndefined();

  await enterAndExpire();
  signIn('ben');
  expect(await reopen()).toEqual(EMPTY);
  signIn('ann');
  // Ben's visit looked only under his own id and left Ann's entry alone.
  expect(await reopen(), 'after somebody else was here').toEqual({ ...EMPTY, name: 'Wanda' });

  await enterAndExpire();
  signIn('ann');
  // Signing out drops what was kept for everybody, so even the same person starts with an empty
  // form.
  moduleRegistry.eventBus.emit('user-logout');
  signIn('ann');
  expect(await reopen(), 'after signing out').toEqual(EMPTY);
});
