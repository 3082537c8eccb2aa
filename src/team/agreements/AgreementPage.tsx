/*
 * Shows a merchant agreement to the person it names and lets them sign it. The page loads the
 * agreement by the id in the route and stops at a spinner, a load failure or a refusal if it can't
 * go on. After that the agreement's state decides the view: an ended agreement, one that waits for
 * a signature, or a signed one that leads on to the merchant account. These views share the frame
 * and the list of terms.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { AddSignatureModal } from '#src/clients/shared/AddSignatureModal.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { appErrorHandler, withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useAddressParam, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { openMerchantVerification } from '#src/payment-processing/shared/openMerchantVerification.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { WizardStepLayout } from '#src/shared-ui/wizard/WizardStepLayout.tsx';
import { __ } from '#src/team/texts.ts';
import { MERCHANT_AGREEMENT_STATES } from '#src/team/wire.ts';
import { formatAgreementFee, formatTapToPayFee } from './feeTexts.ts';
import { nextForAccount, useMerchantLegalEntities } from './merchantAccount.ts';
import {
  type MerchantAgreement,
  signAgreement,
  uploadSignature,
  useMerchantAgreement,
} from './merchantAgreements.ts';

const { INITIALIZED, TERMINATED } = MERCHANT_AGREEMENT_STATES;

/**
 * Goes to the root path rather than back, as somebody who arrived from an email may have no
 * earlier page in the app.
 */
const close = () => navigateTo('/');

/** Covers the whole screen, because people come here from an email. */
const Frame = ({ children }: { children: ReactNode }) => (
  <Modal.FullScreen isOpen disableAnimations title={__('Agreement')} width="fluid" onClose={close}>
    {children}
  </Modal.FullScreen>
);

/**
 * The caller's props are spread first, so the flow name, the hidden progress bar and `close` apply
 * whatever is passed in.
 */
const Step = (step: Parameters<typeof WizardStepLayout>[0]) => (
  <WizardStepLayout {...step} flowName={__('Agreement')} showProgressBar={false} onClose={close} />
);

export default function AgreementPage() {
  const { agreementId = '' } = useRouteParams();
  // An absent `pid` becomes `undefined`, which the functions below accept. Loading, uploading and
  // signing must get the same value, or they would ask about different workspaces.
  const workspaceId = useAddressParam('pid') ?? undefined;
  const ownId = useSelector(employeeSelectors.getCurrentEmployee)?.id;
  // The error counts only while there is no `data`. Once an agreement is held, the page shows it
  // whatever `error` says.
  const { data, error, retry } = useMerchantAgreement(agreementId, workspaceId);
  if (!data)
    return (
      <Frame>
        <Step>
          {error ? (
            <LoadFailure
              isWhole
              error={error}
              onRetry={retry}
              headers={{ gone: __('This agreement couldn’t be found') }}
            />
          ) : (
            <PageSpinner />
          )}
        </Step>
      </Frame>
    );
  // People who sell may read other people's agreements, but only the person named in an agreement can sign it.
  if (data.employeeId !== ownId)
    return (
      <Frame>
        <Step>
          <LoadFailure
            isWhole
            error={{ status: 403 }}
            headers={{ forbidden: __('This agreement is for someone else') }}
            description={__('Sign in as the person who was invited.')}
          />
        </Step>
      </Frame>
    );
  // Past both checks, so `OwnAgreement` can rely on an agreement that is loaded and names the
  // signed-in person.
  return (
    <Frame>
      <OwnAgreement agreement={data} workspaceId={workspaceId} />
    </Frame>
  );
}

/**
 * Lists who bears which cost. Card payments and Tap to Pay hang on the same flag, so the merchant
 * pays for both or for neither, while new client fees have a flag of their own. Amounts appear
 * only where the merchant pays; the other rows name the business.
 */
function Terms({ agreement: { terms, fees } }: { agreement: MerchantAgreement }) {
  const { formatPrice } = usePriceFormatter();
  const providerName = useSelector(providerSelectors.getProviderName) ?? '';
  const paidByBusiness = __('Paid by %{providerName}', { providerName });
  // Takes the percentage itself and not a fraction: 20 stands for 20%.
  const share = formatPercentage({ percentage: terms.newClientFeePercentage });
  // Pairs of title and text. The title is also the React key, so no two rows may share one.
  const rows = [
    [
      __('Invoices'),
      terms.merchantIssuesInvoices ? __('Issued by you') : __('Issued by %{providerName}', { providerName }),
    ],
    [
      __('Card payments'),
      terms.merchantPaysPaymentFees ? formatAgreementFee({ ...fees, formatPrice }) : paidByBusiness,
    ],
    [
      __('Tap to Pay'),
      terms.merchantPaysPaymentFees
        ? formatTapToPayFee({ basePrice: fees.tapToPayBasePrice, formatPrice })
        : paidByBusiness,
    ],
    [
      __('New client fees'),
      terms.merchantPaysNewClientFees ? __('You pay %{share}', { share }) : paidByBusiness,
    ],
  ];
  return (
    <DescriptionList>
      {rows.map(([title, description]) => (
        <DescriptionList.Item key={title} direction="row" title={title} description={description} />
      ))}
    </DescriptionList>
  );
}

/** Leads to setting up the merchant's own account, which is needed before they can be paid. */
function SignedAgreement({ agreement }: { agreement: MerchantAgreement }) {
  const { active, merchantProviderId: merchantId, merchantFinanceAccountId } = agreement;
  const providerName = useSelector(providerSelectors.getProviderName) ?? '';
  // This read is paused for an active agreement, so its `data` may never come. That is why the
  // check below waits for it only if the agreement isn't active.
  const { data, error, retry } = useMerchantLegalEntities(agreement);
  if (!active && !data)
    return <Step>{error ? <LoadFailure isWhole error={error} onRetry={retry} /> : <PageSpinner />}</Step>;

  // Handles a failure on the spot with a message, and the button stays there for another try.
  const setUp = () =>
    openMerchantVerification({ merchantId, financeAccountId: merchantFinanceAccountId ?? undefined }).catch(
      appErrorHandler({ toastMessage: __('Your account couldn’t be opened. Please try again.') }),
    );
  // The `!` holds because an inactive agreement without data has returned above. Without a
  // `buttonText` the step ends in "Done", which happens for an active agreement and for account
  // states in which the merchant has nothing to fill in.
  const { text, buttonText } = active
    ? { text: __('You can now take your own payments at %{providerName}.', { providerName }) }
    : nextForAccount(data!, providerName);
  return (
    <Step
      isSuccess
      title={__('You’ve signed your agreement')}
      subtitle={text}
      actionButtons={[
        buttonText ? { children: buttonText, onAction: setUp } : { children: __('Done'), onAction: close },
      ]}
    >
      <Terms agreement={agreement} />
    </Step>
  );
}

interface OwnAgreementProps {
  agreement: MerchantAgreement;
  workspaceId: string | undefined;
}

/**
 * Picks the view by state. The check for an ended agreement has to come before the one for signed
 * agreements, which would otherwise catch it as well.
 */
function OwnAgreement({ agreement, workspaceId }: OwnAgreementProps) {
  const { id: merchantAgreementId, state, alias } = agreement;
  const providerName = useSelector(providerSelectors.getProviderName) ?? '';

  if (state === TERMINATED)
    return (
      <Step
        title={__('This agreement has ended')}
        subtitle={__('Ask %{providerName} for a new agreement if you want to take your own payments.', {
          providerName,
        })}
        actionButtons={[{ children: __('Done'), onAction: close }]}
      >
        <Terms agreement={agreement} />
      </Step>
    );
  // Whatever is neither ended nor waiting for a signature counts as signed. Signed, verified and
  // fully set up agreements all land here, and so would a state added later.
  if (state !== INITIALIZED) return <SignedAgreement agreement={agreement} />;

  // The `presignId` from the upload is sent as the `signatureId`, which ties the stored picture to
  // this agreement. The messages are left to `withOutcome`, and the empty `catch` keeps a
  // rejection that it passes on from going unhandled.
  const sign = (signature: { presignId: string; signatoryName: string }) =>
    withOutcome(
      signAgreement(
        { merchantAgreementId, signatureId: signature.presignId, signatoryName: signature.signatoryName },
        workspaceId,
      ),
      {
        done: __('Agreement signed'),
        failed: __('The agreement couldn’t be signed. Please try again.'),
      },
    ).catch(() => {});
  // The button only navigates to the signature modal, whose route this page mounts just while the
  // agreement waits for a signature. The modal gets `upload` for storing the file and `sign` for
  // what follows, with the alias as the suggested name.
  return (
    <Step
      title={__('Your agreement with %{providerName}', { providerName })}
      subtitle={__(
        'You’ll sell under your own merchant account. Clients pay you directly, and you pay the fees below.',
      )}
      actionButtons={[{ children: __('Sign agreement'), onAction: () => AddSignatureModal.navigateTo() }]}
    >
      <Terms agreement={agreement} />
      <Callout
        description={__('By signing, you accept these terms. You can end the agreement at any time.')}
      />
      <Text color="neutralFaded">{__('Merchant name: %{alias}', { alias })}</Text>
      <AddSignatureModal.Route
        defaultName={alias}
        upload={(file) => uploadSignature(file, workspaceId)}
        onSigned={sign}
      />
    </Step>
  );
}
