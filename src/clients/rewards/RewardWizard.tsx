/*
 * A dialog for adding or editing a reward, whose address carries the reward's id, the purpose and
 * the current step. The outer component reads the address and, for an existing reward, loads it
 * before the form appears. The form then walks through its steps, turns the values into the
 * server's input, saves them and passes the result to `onSaved`. Closing goes to the exit path,
 * which no longer has the wizard's parameters.
 */
import { useState } from 'react';
import { writeProgram } from '#src/clients/loyalty-program/loyaltyProgram.ts';
import { __ } from '#src/clients/texts.ts';
import { isSupportedRewardType, REWARD_ORIGIN, type RewardOrigin } from '#src/clients/wire.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo, returnTo } from '#src/core/routing/navigation.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { catchFocus } from '#src/shared-ui/wizard/catchFocus.ts';
import { Wizard } from '#src/shared-ui/wizard/Wizard.tsx';
import { mapLoyaltyFieldErrors } from './loyaltyFieldErrors.ts';
import {
  REWARD_PURPOSE_PARAM,
  REWARD_TEMPLATE_ID_PARAM,
  REWARD_WIZARD_ROUTE,
  rewardWizardBasePath,
  rewardWizardExitPath,
} from './rewardAddresses.ts';
import {
  checkReward,
  type EditedReward,
  type RewardFormValues,
  toRewardValues,
  toTemplateInput,
} from './rewardForm.ts';
import {
  Rewards_PointsStoreRewardTemplateForEdit,
  Rewards_RewardTemplateForEdit,
  saveRewardTemplate,
} from './rewards.graphql.ts';
import { RewardsContext } from './RewardsContext.ts';
import { RewardKindStep, RewardLimitsStep } from './rewardSteps.tsx';

/**
 * The ids give the wizard its order, and the urls are the ends of the steps' addresses.
 */
const KIND_STEP = { id: 'SELECT_REWARD_TYPE', url: '/choose-reward-type', Step: RewardKindStep };
const LIMITS_STEP = { id: 'REWARD_LIMITS', url: '/configure-reward', Step: RewardLimitsStep };

// Keeps all query parameters, which belong to the page under the dialog.
const EVERY_KEY = [''];

export interface SavedReward {
  id: string;
  name: string;
  type: string;
}

interface RewardWizardProps {
  /** Which part of the program the wizard's rewards belong to. */
  origin: RewardOrigin;
  /** The dialog stays open until the promise settles. */
  onSaved?: (reward: SavedReward, purpose: string | null) => unknown;
}

/**
 * The exit path is worked out at the moment of closing, so other query parameters that are in the
 * address by then are kept.
 */
const close = () => returnTo(rewardWizardExitPath());

/** The button that opened this step has disappeared with the previous one. */
const focusDialog = (inStep: HTMLElement | null) =>
  catchFocus(inStep?.closest<HTMLElement>('[role="dialog"]') ?? null);

/**
 * Points store rewards have a query of their own, because their price in points stands beside the
 * template and not in it. Both branches return the same shape, and both throw `GONE` if the server
 * answers with no reward, so that this ends up as a load error and not as an empty form.
 */
async function readReward(id: string, origin: RewardOrigin): Promise<EditedReward> {
  if (origin !== REWARD_ORIGIN.POINTS_STORE) {
    const { rewardTemplate } = await readOrThrow(Rewards_RewardTemplateForEdit, { id });
    if (!rewardTemplate) throw GONE;
    return { template: rewardTemplate };
  }
  const { loyaltyPointsStoreRewardTemplate: offer } = await readOrThrow(
    Rewards_PointsStoreRewardTemplateForEdit,
    { id },
  );
  if (!offer) throw GONE;
  return { template: offer.rewardTemplate, basePoints: offer.basePoints };
}

function RewardWizard({ origin, onSaved }: RewardWizardProps & RoutedModalProps) {
  // The parameters are read once, when the dialog mounts. Later changes of the address, such as
  // going to the next step, can't turn editing into adding or lose the purpose.
  const [{ templateId, purpose }] = useState(() => {
    const query = new URLSearchParams(currentHistory().location.search);
    return { templateId: query.get(REWARD_TEMPLATE_ID_PARAM), purpose: query.get(REWARD_PURPOSE_PARAM) };
  });
  const { data, error, retry } = useNewestRead(templateId ?? undefined, (id) => readReward(id, origin));
  const title = templateId ? __('Edit reward') : __('Add reward');
  // A new reward has nothing to wait for. For an existing one the form must not mount earlier,
  // since it takes the stored id from `edited` only at its first render.
  const isReady = !templateId || data !== undefined;
  return (
    <Modal isOpen size="wide" mobileHeight="full" compactHeader title={title} onClose={close}>
      {isReady ? (
        <RewardForm
          origin={origin}
          purpose={purpose}
          onSaved={onSaved}
          edited={data}
          readStored={async () => toRewardValues(await readReward(templateId!, origin))}
        />
      ) : (
        <>
          <Modal.Header />
          <Modal.Body>
            <Modal.Body.Section>
              {error ? <LoadFailure isWhole error={error} onRetry={retry} /> : <Skeleton height={320} />}
            </Modal.Body.Section>
          </Modal.Body>
        </>
      )}
    </Modal>
  );
}

interface RewardFormProps extends RewardWizardProps {
  purpose: string | null;
  /**
   * Undefined means that a reward is being added. This decides the steps, the initial values, the
   * comparison with the stored reward and the final message.
   */
  edited: EditedReward | undefined;
  /** The reward being edited, if it exists already. */
  readStored: () => Promise<RewardFormValues>;
}

function RewardForm({ origin, purpose, onSaved, edited, readStored }: RewardFormProps) {
  // The path may already end in a step: "/clients/reward/choose-reward-type" gives
  // "/clients/reward". The result is kept for as long as the form is mounted.
  const [basePath] = useState(() => rewardWizardBasePath(currentHistory().location.pathname));
  // The kind of an existing reward can't be changed here, so editing has just the step with the
  // limits.
  const steps = edited ? [LIMITS_STEP] : [KIND_STEP, LIMITS_STEP];
  // If a reward is saved without an answer, it isn't part of the program yet, so nobody can get it.
  const withKey = useIdempotencyKey<object>(() => false);
  // If the program can't take a new reward, the next attempt changes it.
  const [storedId, setStoredId] = useState(edited?.template.id);

  async function save(values: RewardFormValues) {
    // With a stored id the input names an existing reward; without one the id is undefined and the
    // reward is new.
    const input = toTemplateInput(values, origin, storedId);
    const { saveRewardTemplate: saved } = await withKey(input, (idempotencyKey) =>
      writeProgram(saveRewardTemplate, { input: { ...input, idempotencyKey } }),
    );
    // The id has to be kept before `onSaved` runs. If that fails, the dialog can be submitted
    // again, and without the id the second attempt would add a second reward.
    setStoredId(saved.rewardTemplate.id);
    // Waiting here makes a failure of the caller's work a failure of the whole save.
    await onSaved?.(saved.rewardTemplate, purpose);
  }

  return (
    <RewardsContext value={{ isEdit: Boolean(edited), isForPoints: origin === REWARD_ORIGIN.POINTS_STORE }}>
      <FormBinding
        initialValues={toRewardValues(edited)}
        validate={checkReward}
        stored={edited && { read: readStored, tables: ['loyaltySettings'] }}
        onSubmit={saveAndClose({
          save,
          // The server's paths start at the mutation's input, the form's fields don't:
          // "input.name" belongs to the field "name".
          explain: (error) => mapLoyaltyFieldErrors(error, (path) => path.replace('input.', '')),
          done: edited ? __('Reward saved') : __('Reward added'),
          close,
        })}
      >
        <UnsavedFormPrompt basePath={basePath} />
        <Wizard basePath={basePath} order={steps.map(({ id }) => id)} keptQueryKeys={EVERY_KEY}>
          {steps.map(({ id, url, Step }) => (
            <Wizard.Step key={id} id={id} url={url}>
              <span hidden ref={focusDialog} />
              <Step />
            </Wizard.Step>
          ))}
        </Wizard>
      </FormBinding>
    </RewardsContext>
  );
}

/**
 * The wizard closes through its own `close` and not through the `closeModal` that a routed dialog
 * receives, because its parameters have to leave the address too.
 */
export const RewardWizardModal = createModalRoute<RewardWizardProps>(RewardWizard, REWARD_WIZARD_ROUTE);

interface Opening {
  templateId?: string;
  purpose?: string;
}

/**
 * Opens the wizard from anywhere its route is rendered. Without a template id it adds a reward,
 * with one it edits that reward.
 */
export function openRewardWizard({ templateId, purpose }: Opening = {}) {
  // The route's url may already have a query, which is kept: "/clients/reward?tab=a" with the
  // template id 7 becomes "/clients/reward?tab=a&templateId=7". Without a query, `search` is
  // undefined and the parameters start out empty.
  const [path, search] = RewardWizardModal.getUrl().split('?') as [string, string?];
  const query = new URLSearchParams(search);
  if (templateId) query.set(REWARD_TEMPLATE_ID_PARAM, templateId);
  if (purpose) query.set(REWARD_PURPOSE_PARAM, purpose);
  navigateTo(query.size ? `${path}?${query}` : path);
}

/** The "Edit" action of a reward's row, if this version knows that kind of reward. */
export const editingOf = (type: string, templateId: string, purpose?: string) =>
  isSupportedRewardType(type) ? () => openRewardWizard({ templateId, purpose }) : undefined;
