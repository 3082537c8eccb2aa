import { Fragment, type ReactNode, useEffect, useMemo } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { stepPath } from './stepAddresses.ts';
import { Wizard, type WizardProps } from './Wizard.tsx';
import { useWizardContext } from './WizardContext.ts';
import { WizardFlowContext } from './WizardFlowContext.ts';
import { WizardStepLayout } from './WizardStepLayout.tsx';
import { type StepWaiting, WizardWaiting } from './WizardWaiting.tsx';

export interface WizardModalStep {
  id: string;
  /** The step's part of the address; by default the id. */
  url?: string;
  /** A `WizardStepFrame` or `WizardFormStep`. */
  content: ReactNode;
  /** False while it lacks answers, as after a reload. The last available step before it opens instead. */
  isReady?: boolean;
  /** The bar's progress, instead of counting the steps. */
  progress?: { stepNumber: number; segments: number; percentage: number };
  /** The step shows the flow's result. It isn't counted and has no way back. */
  isResult?: boolean;
  /** It belongs to the previous step, such as one entry of its list, and isn't counted. */
  isAside?: boolean;
}

interface FlowProps {
  /** The flow's name, shown in the header of every step. */
  title: string;
  basePath: string;
  /** In order. Empty while their data is loading. */
  steps: readonly WizardModalStep[];
  /** The number of earlier steps of the same flow that have another address. */
  stepsBefore?: number;
  stepsAfter?: number;
  onClose: () => unknown;
  /** The reason why there are no steps yet. */
  waiting?: StepWaiting | false;
  /** Wraps the open step in anything that all steps share, such as a `WizardForm`. */
  children?: (step: ReactNode) => ReactNode;
}

/**
 * A full-screen task in steps. Each step has its own address; ×, Escape and Back work as expected. The layout is fixed:
 * see `/dev/gallery/routed-wizard` for a complete example.
 */
export function WizardModal({
  initialStepId,
  initialStore,
  keptQueryKeys,
  qaType,
  ...flow
}: FlowProps & Pick<WizardProps, 'initialStepId' | 'initialStore' | 'keptQueryKeys'> & { qaType?: string }) {
  return (
    // Without an animation, so that a flow can continue at another address.
    <Modal.FullScreen
      isOpen
      disableAnimations
      title={flow.title}
      width="fluid"
      qaType={qaType}
      onClose={() => flow.onClose()}
    >
      <Wizard
        basePath={flow.basePath}
        order={flow.steps.map(({ id }) => id)}
        initialStepId={initialStepId}
        initialStore={initialStore}
        keptQueryKeys={keptQueryKeys}
      >
        <Flow {...flow} />
      </Wizard>
    </Modal.FullScreen>
  );
}

const itself = (step: ReactNode) => step;

function Flow({
  title,
  basePath,
  steps,
  stepsBefore = 0,
  stepsAfter = 0,
  onClose,
  waiting,
  children = itself,
}: FlowProps) {
  const index = useWizardContext().currentStepIndex ?? -1;
  const close = useStableCallback(() => onClose());

  const showStep = useStableCallback((place: number) => {
    const step = steps[place];
    if (step) redirectTo(stepPath(basePath, step.url ?? step.id), { keepQueryParams: true });
  });
  const dueIndex = steps.findLastIndex(({ isReady }, place) => place <= index && isReady !== false);
  useEffect(() => {
    if (dueIndex !== index) showStep(dueIndex);
  }, [dueIndex, index, showStep]);

  const countUpTo = (end: number) =>
    stepsBefore + steps.slice(0, end).filter((step) => !step.isResult && !step.isAside).length;
  const open = steps[index];
  const {
    stepNumber,
    segments: stepCount,
    percentage,
  } = {
    stepNumber: countUpTo(index + 1),
    segments: countUpTo(steps.length) + stepsAfter,
    percentage: undefined,
    ...open?.progress,
  };
  const isResult = open?.isResult ?? false;
  const isLast = steps.slice(index + 1).every((step) => step.isResult);
  const flow = useMemo(
    () => ({
      name: title,
      basePath,
      onClose: close,
      showStep,
      stepNumber,
      stepCount,
      percentage,
      isLast,
      isResult,
    }),
    [title, basePath, close, showStep, stepNumber, stepCount, percentage, isLast, isResult],
  );

  if (!steps.length)
    return (
      <WizardStepLayout flowName={title} onClose={onClose} showProgressBar={false}>
        {waiting && !waiting.error && <Skeleton width={240} height={36} />}
        {waiting && <WizardWaiting {...waiting} />}
      </WizardStepLayout>
    );
  return (
    <WizardFlowContext value={flow}>
      {steps.map(({ id, url }) => (
        <Wizard.Step key={id} id={id} url={url}>
          {null}
        </Wizard.Step>
      ))}
      {children(open && dueIndex === index && <Fragment key={open.id}>{open.content}</Fragment>)}
    </WizardFlowContext>
  );
}
