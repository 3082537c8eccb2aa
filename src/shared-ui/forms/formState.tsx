import {
  FieldArray,
  type FormikErrors,
  type FormikHelpers,
  type FormikProps,
  FormikProvider,
  type FormikState,
  type FormikValues,
  getIn,
  setIn,
  setNestedObjectValues,
  useFormik,
  useFormikContext,
} from 'formik';
import {
  type ComponentType,
  createContext,
  type ReactNode,
  type Ref,
  type SyntheticEvent,
  use,
  useEffect,
  useEffectEvent,
  useId,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { type GenericSchema, type GenericSchemaAsync, getDotPath, safeParseAsync } from 'valibot';
import { forgetTypedText } from '#src/core/browser/typedText.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { formsInSaving } from '#src/core/registry/loadAnew.ts';
import { openedNext } from '#src/core/registry/openedNext.ts';
import { writeJoined } from '#src/core/rest/joinedWrites.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import { askAfterLoading } from '#src/core/rest/openReads.ts';
import { noop } from '#src/core/values/checks.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { DISABLED_KEY, type Errors, firstFieldWithError, FORM_ERROR_KEY, listErrors } from './formErrors.ts';
import { showFirstError } from './showFirstError.ts';
import type { FieldWords, FollowStoredProps, StoredValues } from './storedValues.ts';
import { useUnfinished } from './useUnfinished.ts';

// The only file that uses the form library directly.

interface MendedActions {
  /** Returns the result of `onSubmit`; undefined when the form is invalid, disabled or already being submitted. */
  submitForm: () => Promise<unknown>;
  /** The same for a draft, whose fields may be empty or invalid. */
  submitUnfinished: () => Promise<unknown>;
  /** Each message stays until its field changes, `_error` until any field does, and all until the next attempt. */
  setErrors: (errors: Errors) => void;
}

export type FormHelpers<Values> = Omit<FormikHelpers<Values>, keyof MendedActions> & MendedActions;
export type FormState<Values> = Omit<FormikProps<Values>, keyof MendedActions | 'errors'> &
  MendedActions & { errors: FormikErrors<Values> & { _error?: string } };

export interface FormContainerProps<Values> {
  initialValues: Values;
  /** The form is busy until its promise settles. A rejection becomes the form's error. */
  onSubmit: (values: Values, helpers: FormHelpers<Values>) => unknown;
  validate?: (values: Values) => Errors | undefined | Promise<Errors | undefined>;
  validationSchema?: GenericSchema | GenericSchemaAsync;
  /** `onSubmit` then receives the newest record with this person's changes applied. */
  stored?: StoredValues<Values>;
  enableReinitialize?: boolean;
  validateOnChange?: boolean;
  validateOnBlur?: boolean;
  validateOnMount?: boolean;
  innerRef?: Ref<FormState<Values>>;
  children?: ReactNode | ((form: FormState<Values>) => ReactNode);
}

const loadFollowing = () => import('./FollowStored.tsx');
// Saving needs this code as well, even if a release has removed the old files since the form opened.
openedNext.add(loadFollowing);

/** Loads a moment later. Until then, other people's changes are still merged when the form is submitted. */
function FollowStored<Values>(props: FollowStoredProps<Values>) {
  const [View, setView] = useState<ComponentType<FollowStoredProps<Values>>>();
  useEffect(() => {
    loadFollowing()
      .then(({ default: view }) => setView(() => view))
      .catch(noop);
  }, []);
  return View && <View {...props} />;
}

/** Returns the message for an invalid value. */
type FieldCheck = (value: unknown) => unknown;

/** Internal functions for the form's own parts. */
interface FormInside {
  formId: string;
  /** Counts the finished attempts, whether successful or not. */
  endedAttempts: number;
  invalidAttempts: number;
  /** Both return their undo function. */
  register: (name: string, check: FieldCheck, words?: FieldWords) => () => void;
  disable: () => () => void;
  /** For a `FormError` while it is mounted. Without one, the form element shows that nothing could be saved. */
  registerErrorPlace: () => () => void;
  isErrorPlaceMissing: boolean;
  /** Returns true only for the first caller after each attempt. */
  claimScrolling: (attempt: number) => boolean;
}

const FormInsideContext = createContext<FormInside | null>(null);

export function useFormInside(): FormInside {
  const inside = use(FormInsideContext);
  if (!inside) throw new Error('Bound fields must stand inside a FormBinding');
  return inside;
}

export const useFormContext = <Values = FormikValues,>() =>
  useFormikContext<Values>() as unknown as FormState<Values>;

/** Passes `push`, `remove`, `move` and similar functions for the list `name` to its child. */
export const FormFieldArray = FieldArray;

export const valueAt = (values: unknown, name: string): unknown => getIn(values, name);

const withErrors = (errors: Errors, more: readonly (readonly [string, unknown])[]) =>
  more.reduce<Errors>((all, [name, message]) => setIn(all, name, message) as Errors, errors);

async function schemaErrors(schema: GenericSchema | GenericSchemaAsync, values: unknown) {
  const { issues = [] } = await safeParseAsync(schema, values);
  // Reversed, so that a field's first issue is written last and wins.
  return issues.map((issue) => [getDotPath(issue) ?? FORM_ERROR_KEY, issue.message] as const).toReversed();
}

/** An error that validation can't find again, such as one from the server. */
interface HeldError {
  name: string;
  message: unknown;
  /** True even if the field's section is closed. Errors under any other name disappear with the next change. */
  isField: boolean;
  about: unknown;
}

const subjectOf = ({ name, isField }: Pick<HeldError, 'name' | 'isField'>, values: unknown) =>
  isField ? valueAt(values, name) : values;

export function FormContainer<Values extends FormikValues>({
  onSubmit,
  validate,
  validationSchema,
  innerRef,
  stored,
  children,
  ...options
}: FormContainerProps<Values>) {
  const formId = useId();
  // Several components may register one field, such as a control and the text beside it.
  const mountedFields = useRef(new Map<string, Set<FieldCheck>>());
  const fieldWords = useRef(new Map<string, FieldWords>());
  const storedHistory = useRef({ before: options.initialValues, sent: [] as Values[] });
  const isSending = useRef(false);
  const scrolledFor = useRef(0);
  const newestForm = useRef<FormState<Values>>(null);
  const errorPlaces = useRef(0);
  const [isErrorPlaceMissing, setErrorPlaceMissing] = useState(false);
  const [disablingButtons, setDisablingButtons] = useState(0);
  const [attempts, setAttempts] = useState({ endedAttempts: 0, invalidAttempts: 0 });
  const [heldErrors, setHeldErrors] = useState<HeldError[]>([]);

  const formik = useFormik<Values>({ ...options, onSubmit: () => {}, validate: () => validateWholeForm() });
  const { registerField, unregisterField, setFormikState } = formik;

  // The library would validate and submit the values of the last render, without changes from the current event.
  const newestValues = useStableCallback(() => {
    let values = formik.values;
    setFormikState((state: FormikState<Values>) => {
      values = state.values;
      return state;
    });
    return values;
  });

  useUnfinished(formik.initialValues, newestValues, (values) => formik.setValues(values, false));

  async function validateWholeForm(): Promise<FormikErrors<Values>> {
    const values = newestValues();
    const ofSchema = validationSchema ? await schemaErrors(validationSchema, values) : [];
    return withErrors({}, [...ofSchema, ...listErrors(await validate?.(values))]) as FormikErrors<Values>;
  }

  const held = heldErrors.filter((error) => deepEqual(subjectOf(error, formik.values), error.about));
  if (held.length < heldErrors.length) setHeldErrors(held);

  function hold(name: string, message: unknown): HeldError {
    const values = newestValues();
    const isField = mountedFields.current.has(name) || valueAt(values, name) !== undefined;
    const place = { name, isField };
    return { ...place, message, about: subjectOf(place, values) };
  }
  const setErrors = useStableCallback((errors: Errors) => {
    formik.setErrors({});
    setHeldErrors(listErrors(errors).map(([name, message]) => hold(name, message)));
  });
  const setFieldError = useStableCallback((name: string, message: string | undefined) => {
    const added = message ? [hold(name, message)] : [];
    formik.setFieldError(name, undefined);
    setHeldErrors((all) => [...all.filter((error) => error.name !== name), ...added]);
  });
  const followStored = useStableCallback((before: Values, values: Values) => {
    storedHistory.current.before = before;
    const { errors, touched, status, submitCount, isSubmitting } = formik;
    formik.resetForm({ values: before, errors, touched, status, submitCount, isSubmitting });
    // Errors of a failed attempt stay until this person changes something.
    setHeldErrors((all) => all.map((error) => (error.isField ? error : { ...error, about: values })));
    // The updated values may have fixed errors.
    void formik.setValues(values, listErrors(errors).length > 0);
  });
  const isWrong = async () => listErrors(await formik.validateForm()).length > 0;

  /** Returns undefined if the person wants to check again, or if the merged values are invalid. */
  async function joinWithStored({ read, isWhole, describe }: StoredValues<Values>, isUnfinished: boolean) {
    // Otherwise the read would wait for the connection without any message.
    if (isOffline()) throw new TypeError('The line is down');
    const { joined, newest } = await askAfterLoading(loadFollowing, async ({ joinStored }) => {
      // Both from the same moment, because until now the form may have followed other people's changes.
      const own = { ...storedHistory.current, mine: newestValues() };
      const newest = await read();
      const versions = { ...own, stored: newest, isWhole };
      return { newest, joined: await joinStored(versions, fieldWords.current, describe) };
    });
    if (!joined) return undefined;
    // If it has to be joined again, only what has changed since then counts.
    storedHistory.current.before = newest;
    await formik.setValues(joined, false);
    if (!isUnfinished && (await isWrong())) return undefined;
    storedHistory.current.sent.push(joined);
    return joined;
  }

  const resetForm = useStableCallback((next?: Partial<FormikState<Values>>) => {
    setHeldErrors([]);
    if (next?.values) storedHistory.current = { before: next.values, sent: [] };
    formik.resetForm(next);
  });

  async function submit(isUnfinished: boolean): Promise<unknown> {
    if (isSending.current || (disablingButtons > 0 && !isUnfinished)) return undefined;
    isSending.current = true;
    setHeldErrors([]);
    const mounted = [...mountedFields.current.keys()].map((name) => [name, true] as const);
    setFormikState((state: FormikState<Values>) => ({
      ...state,
      isSubmitting: true,
      submitCount: state.submitCount + 1,
      touched: isUnfinished
        ? state.touched
        : (withErrors(setNestedObjectValues(state.values, true), mounted) as typeof state.touched),
    }));
    let isInvalid = false;
    let isSaving = false;
    try {
      const mine = newestValues();
      isInvalid = !isUnfinished && (await isWrong());
      if (isInvalid) return undefined;
      const save = (values: Values | undefined) => {
        isSaving = values !== undefined;
        setHeldErrors([]);
        return values && onSubmit(values, newestForm.current!);
      };
      const answer: unknown = await (!stored || stored.isLater
        ? save(mine)
        : writeJoined(() => joinWithStored(stored, isUnfinished), save));
      if (!isSaving) return undefined;
      forgetTypedText(document.getElementById(formId));
      return answer;
    } catch (error) {
      // A form without a place for its errors shows a toast when saving fails, but it doesn't know of what comes before.
      setErrorPlaceMissing(!isSaving && !errorPlaces.current);
      setErrors(mapApiErrorsToFormErrors(error));
      throw error;
    } finally {
      isSending.current = false;
      formik.setSubmitting(false);
      setAttempts(({ endedAttempts, invalidAttempts }) => ({
        endedAttempts: endedAttempts + 1,
        invalidAttempts: invalidAttempts + Number(isInvalid),
      }));
    }
  }
  // Leaving the form is allowed by now, but a new version must not reload the page yet.
  useEffect(() => {
    const form = {};
    if (formik.isSubmitting) formsInSaving.add(form);
    return () => void formsInSaving.delete(form);
  }, [formik.isSubmitting]);
  const submitForm = useStableCallback(() => submit(false));
  const submitUnfinished = useStableCallback(() => submit(true));

  const handleSubmit = useStableCallback((event?: SyntheticEvent) => {
    event?.preventDefault();
    // A form in a dialog must not submit the form behind it.
    event?.stopPropagation();
    submitForm().catch((error: unknown) => reportError(error));
  });

  const register = useStableCallback((name: string, check: FieldCheck, words?: FieldWords) => {
    if (words) fieldWords.current.set(name, words);
    const checks = mountedFields.current.get(name) ?? new Set();
    mountedFields.current.set(name, checks.add(check));
    registerField(name, {
      validate() {
        const value = valueAt(newestValues(), name);
        return [...checks].map((one) => one(value)).find(Boolean);
      },
    });
    return () => {
      checks.delete(check);
      if (checks.size) return;
      mountedFields.current.delete(name);
      unregisterField(name);
    };
  });
  const disable = useStableCallback(() => {
    setDisablingButtons((count) => count + 1);
    return () => setDisablingButtons((count) => count - 1);
  });
  const registerErrorPlace = useStableCallback(() => {
    errorPlaces.current += 1;
    return () => void (errorPlaces.current -= 1);
  });
  const claimScrolling = useStableCallback((attempt: number) => {
    const isFirst = scrolledFor.current !== attempt;
    scrolledFor.current = attempt;
    return isFirst;
  });

  const errors = withErrors(formik.errors, [
    ...held.map(({ name, message }) => [name, message] as const),
    ...(disablingButtons > 0 ? [[DISABLED_KEY, DISABLED_KEY] as const] : []),
  ]) as FormikErrors<Values>;
  const isValid = listErrors(errors).length === 0;
  // The effects of the parts run first. This one is for forms whose fields are outside a form element.
  const leadToError = useEffectEvent(() => {
    if (firstFieldWithError(errors) && claimScrolling(attempts.endedAttempts))
      showFirstError(document.activeElement?.closest('[role=dialog]') ?? document);
  });
  useEffect(() => {
    if (attempts.endedAttempts > 0) leadToError();
  }, [attempts.endedAttempts]);
  const form = {
    ...formik,
    errors,
    isValid,
    setErrors,
    setFieldError,
    resetForm,
    submitForm,
    submitUnfinished,
    handleSubmit,
  };
  useImperativeHandle(newestForm, () => form);
  useImperativeHandle(innerRef, () => form);

  return (
    <FormikProvider value={form as typeof formik}>
      <FormInsideContext
        value={{
          formId,
          ...attempts,
          register,
          disable,
          registerErrorPlace,
          isErrorPlaceMissing,
          claimScrolling,
        }}
      >
        {typeof children === 'function' ? children(form) : children}
        {stored && (
          <FollowStored
            formId={formId}
            stored={stored}
            history={storedHistory}
            readMine={newestValues}
            onFollow={followStored}
          />
        )}
      </FormInsideContext>
    </FormikProvider>
  );
}
