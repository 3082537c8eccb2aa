import { useQuery } from 'urql';
import { payment as paymentQuery } from '#src/checkout/shared/payments.graphql.ts';

/** The link or code with which a client can pay. The texts are empty until they are known. */
export function usePaymentToken({ paymentId }: { paymentId?: string | null }) {
  const [{ data, error }, retry] = useQuery({
    query: paymentQuery,
    variables: { id: paymentId ?? '' },
    pause: !paymentId,
  });
  // While another payment loads, the query still returns the previous one.
  const known = data?.payment?.id === paymentId ? data?.payment?.marketplacePaymentToken : null;
  return {
    token: known?.token ?? '',
    link: known?.link ?? '',
    phoneNumber: known?.phoneNumber,
    error,
    retry: () => retry(),
  };
}
