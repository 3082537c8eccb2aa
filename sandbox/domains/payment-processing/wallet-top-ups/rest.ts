/*
 * Creates top-ups for the wallets of locations and reports how they stand. Creating one only
 * records it as 'initiated', with a new payment id and token; nothing is charged or booked here.
 * Both routes demand the permission to edit billing info and answer in the same form.
 */
import { refuseAnotherFee } from '#sandbox/engines/wallets/moveFee.ts';
import { isPositive, readAmount } from '#sandbox/engines/prices/amounts.ts';
import { visibleWallet } from '#sandbox/engines/wallets/walletSight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import type { WalletTopUp } from './model.ts';

/**
 * Names the fields to send one by one, so the return address, the chosen payment method and the
 * bank's result aren't sent along.
 */
const onWire = ({ id, walletId, amount, status, paymentId, paymentToken }: WalletTopUp) =>
  resource('wallet-top-ups', { id, walletId, amount, status, paymentId, paymentToken });

export default restDomain(
  {
    /** Starts a top-up. The money arrives when it is paid through the payments service. */
    'POST /top-ups': (request) => {
      const { tables, workspace, appOrigin, demand, body } = request;
      demand('EDIT_BILLING_INFO');
      const sent = attributesOf<WalletTopUp & { returnUrl: string; fee: string }>(body);
      const { id: walletId, kind } = visibleWallet(request, sent.walletId);
      if (kind !== 'location') throw new Refusal(422, 'You can only top up the wallets of your locations.');
      const amount = readAmount(sent.amount, placesOf(workspace.currencyCode));
      // An amount of zero is answered like a field left blank.
      if (!isPositive(amount)) throw refusedForm([{ code: 'blank', field: 'amount' }]);
      refuseAnotherFee(sent.fee);
      // A relative address is resolved against the application, so "/wallets" passes, while a full
      // address with another origin is refused. One that can't be parsed gives null, whose missing
      // origin fails the same comparison.
      const address = URL.parse(sent.returnUrl ?? '', appOrigin);
      if (address?.origin !== appOrigin)
        throw new Refusal(422, 'This address doesn’t belong to the application.');
      const topUp = tables.walletTopUps.add({
        id: tables.walletTopUps.newId(workspace.id),
        businessId: workspace.id,
        walletId,
        amount,
        status: 'initiated',
        returnAddress: address.href,
        paymentPreferenceId: sent.paymentPreferenceId ?? '',
        paymentId: crypto.randomUUID(),
        paymentToken: crypto.randomUUID(),
      });
      return jsonApi(onWire(topUp), {}, 201);
    },

    'GET /top-ups/:id': ({ tables, own, demand, params }) => {
      demand('EDIT_BILLING_INFO');
      return jsonApi(onWire(own(tables.walletTopUps, params.id)));
    },
  },
  '/services/wallet-top-ups',
);
