import type {
  TransferPreview,
  TreasuryBalances,
  TreasuryOverview,
  TreasuryPosition,
} from '../../../../operations-app/api/treasury/treasury';
import type { NewTreasuryTransfer } from '../../../../operations-app/api/treasury/treasuryTransfers';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { OWED, TREASURY_COUNTRIES, type TreasuryCountryId } from '../../data/treasury';
import { refuse } from '../../refusal';
import { demandStepUp } from '../../stepUp';
import { maskedNumber, type Transfer, Treasury, treasuryRole } from '../../world/treasury';
import { type StepBody, takeStep, transferFor, transferRow } from '../../world/treasurySteps';
import { COUNTRY_IDS, countryAsked, roleIn } from './treasuryAccess';
import { treasuryBeneficiaries } from './treasuryBeneficiaries';
import { treasuryRecords } from './treasuryRecords';

const FEE_KINDS = ['BANK_TRANSFER_FEE', 'PAYTOTA_FEE', 'OTHER'];
const FEE_BEARERS = ['TREASURY_ACCOUNT', 'PROVIDER_BALANCE', 'BENEFICIARY'];
/** What the provider has ready for payouts. */
const PAYOUT_BALANCE = 12_300_000;
const SWITCHED_OFF = 'Paytota is not connected for this country yet.';

const bankPayouts = (countryId: string) =>
  countryId === 'uganda'
    ? { enabled: true, blockedReason: null }
    : { enabled: false, blockedReason: SWITCHED_OFF };

/** The platform's own money: transfers that one worker authorizes and another records. */
export const treasury: Area = (app, world) => {
  const book = new Treasury(world.orders, world.people['country-ceo']);

  app.get('/operations/treasury/overview', (c) => {
    const countries = COUNTRY_IDS.flatMap((country_id) => {
      const role = treasuryRole(c.var.person, country_id);
      return role ? [{ country_id, name: TREASURY_COUNTRIES[country_id].name, role }] : [];
    });
    const only = countries.length === 1 ? countries[0]?.country_id : undefined;
    const asked = c.req.query('countryId') ?? only;
    const current = asked ? countryAsked(c, asked) : undefined;
    return c.json<TreasuryOverview>({
      country: current ? { country_id: current.id, ...TREASURY_COUNTRIES[current.id] } : null,
      role: current?.role ?? null,
      countries,
      governance:
        'The Country CEO alone authorizes transfers. Finance records what happened to them, with evidence.',
      methods: ['MANUAL_BANK_TRANSFER', 'PAYTOTA_BANK_PAYOUT'],
      bank_payouts: bankPayouts(current?.id ?? ''),
      fee_kinds: FEE_KINDS,
      fee_charged_to: FEE_BEARERS,
    });
  });

  const positionOf = (id: TreasuryCountryId, field: string): TreasuryPosition => {
    const { eligible, reserved, transferable } = book.funds(id);
    const here = id === 'uganda';
    const balance = field === 'available_payout_balance' ? PAYOUT_BALANCE : eligible + 2_600_000;
    const owed = (amount: number) => String(here ? amount : 0);
    return {
      currency: TREASURY_COUNTRIES[id].currency,
      transferable: String(Math.min(transferable, balance)),
      blocking: here ? [] : ['Nothing has been earned in this country yet.'],
      eligible_internal: String(eligible),
      provider: here
        ? {
            field_used: field,
            [field]: String(balance),
            gross_balance: String(eligible + 5_400_000),
            fetched_at: timeAgo(1),
          }
        : null,
      vemora_payouts_not_yet_executed: '0',
      other_treasury_draws_at_provider: '0',
      pending_corporate_transfers: String(reserved),
      internal_reservations: '0',
      outstanding_party_obligations: owed(OWED.customersAndPartners),
      open_refund_obligations: owed(OWED.refunds),
      chargebacks: owed(OWED.chargebacks),
      actual_fees_recorded: '0',
      estimated_fees_on_open_transfers: '0',
      ceiling: here ? '20000000' : null,
      calculated_at: timeAgo(0),
      notes: ['Fees are booked when Finance records them.'],
    };
  };

  app.get('/operations/treasury/balances', (c) => {
    const { id } = countryAsked(c);
    const here = id === 'uganda';
    const manual = positionOf(id, 'available_balance');
    return c.json<TreasuryBalances>({
      collection_processor: here ? 'PAYTOTA' : 'MISCONFIGURED',
      payout_processor: here ? 'PAYTOTA' : 'MISCONFIGURED',
      clearing: here
        ? [
            { account_ref: 'PAYTOTA', held: '58420000' },
            { account_ref: 'MTN', held: '1260000' },
          ]
        : [],
      paytota: {
        configured: here,
        balance: here
          ? {
              available_balance: manual.provider?.available_balance ?? '0',
              available_payout_balance: String(PAYOUT_BALANCE),
              fetched_at: timeAgo(1),
            }
          : null,
        payouts: { paid: '31870000', in_flight: '640000', in_flight_count: 3, abandoned_count: 1 },
        bank_payouts: bankPayouts(id),
      },
      position: { manual, automated: positionOf(id, 'available_payout_balance') },
    });
  });

  app.get('/operations/treasury/providers', (c) =>
    c.json({ providers: countryAsked(c).id === 'uganda' ? ['PAYTOTA', 'MTN', 'AIRTEL'] : [] }),
  );

  app.get('/operations/treasury/preview', (c) => {
    const { id } = countryAsked(c);
    const { amount, estimatedFee = '', method } = c.req.query();
    if (!amount) return c.json({ eligible_lines: book.eligibleLines(id) });
    const { transferable } = book.funds(id);
    const left = transferable - Number(amount);
    return c.json<TransferPreview>({
      position: { transferable: String(transferable) },
      remaining_after: String(left),
      expected_beneficiary_receipt: amount,
      estimated_fee: estimatedFee || null,
      estimated_fee_note: estimatedFee && 'The estimated fee is only remembered, never booked.',
      blocking: [
        ...(left < 0 ? ['This is more than may be transferred now.'] : []),
        ...(method === 'PAYTOTA_BANK_PAYOUT' && !bankPayouts(id).enabled ? [SWITCHED_OFF] : []),
      ],
      note: 'Checked again when the funds are reserved.',
    });
  });

  app.get('/operations/treasury/transfers', (c) => {
    const { id, role } = countryAsked(c);
    const wanted = c.req.query('status')?.split(',');
    const shown = (legacy: boolean) =>
      book.transfers
        .filter((one) => one.countryId === id && one.legacy === legacy)
        .filter(({ status }) => !wanted || wanted.includes(status))
        .map((one) => transferRow(one, book, role));
    return c.json({ transfers: shown(false), legacy_sweeps: shown(true) });
  });

  app.post('/operations/treasury/transfers', async (c) => {
    const sent = await bodyOf<NewTreasuryTransfer>(c);
    const { id, role } = countryAsked(c, sent.countryId ?? '');
    if (role !== 'COUNTRY_CEO') refuse(403, 'Only the Country CEO prepares transfers.');
    const key = sent.idempotencyKey ?? refuse(400, 'The request has no key.');
    const earlier = book.drafts.get(key);
    if (earlier) return c.json(transferFor(earlier, book, role));
    const { person } = c.var;
    const at = new Date().toISOString();
    const draft: Transfer = {
      id: crypto.randomUUID(),
      countryId: id,
      status: 'DRAFT',
      amount: Number(sent.amount),
      method: sent.method ?? '',
      provider: sent.provider ?? '',
      beneficiaryId: book.accountOf(sent.beneficiaryId ?? '').beneficiary_id,
      revision: 1,
      reserved: false,
      firstReservationFails: false,
      legacy: false,
      checks: 0,
      known: {
        requested_by: person.id,
        requested_by_name: person.name,
        requested_at: at,
        estimated_fee: sent.estimatedFee,
      },
      fees: [],
      evidence: [],
      ledger: [],
      history: [{ at, action: 'DRAFTED', to: 'DRAFT', actor_role: role }],
    };
    book.drafts.set(key, draft);
    book.transfers.unshift(draft);
    return c.json(transferFor(draft, book, role));
  });

  app.get('/operations/treasury/transfers/:id', (c) => {
    const transfer = book.transferOf(c.req.param('id'));
    return c.json(transferFor(transfer, book, roleIn(c, transfer.countryId)));
  });

  app.post('/operations/treasury/transfers/:id/:step', async (c) => {
    const transfer = book.transferOf(c.req.param('id'));
    const role = roleIn(c, transfer.countryId);
    const taking = {
      treasury: book,
      transfer,
      body: await bodyOf<StepBody>(c),
      person: c.var.person,
    };
    const more = takeStep(taking, role, c.req.param('step'));
    return c.json({ ...transferFor(transfer, book, role), ...more });
  });

  app.post('/operations/treasury/transfers/:id/fees/:fee/reverse', async (c) => {
    const transfer = book.transferOf(c.req.param('id'));
    const role = roleIn(c, transfer.countryId);
    const { reason } = await bodyOf<StepBody>(c);
    const fee = transfer.fees.find(({ fee_id }) => fee_id === c.req.param('fee'));
    if (!fee || fee.reversed_at) return refuse(409, 'This fee was reversed already.');
    Object.assign(fee, { reversed_at: new Date().toISOString(), reversal_reason: reason });
    return c.json(transferFor(transfer, book, role));
  });

  app.get('/operations/treasury/export', (c) => {
    const { id, role } = countryAsked(c);
    const { kind, full } = c.req.query();
    if (full && role !== 'COUNTRY_CEO') refuse(403, 'Only the Country CEO sees whole numbers.');
    demandStepUp(c, 'export treasury records');
    const rows: Record<string, string[]> = {
      transfers: [
        'transfer,status,amount,account,holder',
        ...book.transfers.map(({ id: transfer, status, amount, beneficiaryId }) => {
          const { number, account_holder_name } = book.accountOf(beneficiaryId);
          // A text, so that a spreadsheet keeps all of its digits.
          const shown = full ? `"=""${number}"""` : maskedNumber(number);
          return [transfer, status, amount, shown, account_holder_name].join(',');
        }),
      ],
      balances: ['figure,amount', `transferable,${book.funds(id).transferable}`],
      discrepancies: [
        'kind,status,detail',
        ...book.discrepancies.map((one) => `${one.kind},${one.status},"${one.detail}"`),
      ],
    };
    return c.text(`${(rows[kind ?? ''] ?? refuse(404, 'There is no such table.')).join('\n')}\n`);
  });

  treasuryBeneficiaries(app, book);
  treasuryRecords(app, book);
};
