import { Badge, Button, formatUgx, InlineAlert, type Tone } from '@vemora/ui';
import { type PromoCode, switchPromoCode } from '../../../api/marketplaceTrust/tradeRules';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { countOf, isMissing, joined, lowerCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { promoCodes } from '../queries';
import { tradeWrite } from '../safetyWrite';

const TONES: Partial<Record<string, Tone>> = { ACTIVE: 'healthy', DISABLED: 'alert' };

const linesOf = ({ merchant_name, name, usage, validity, ...promo }: PromoCode) => [
  joined(
    merchant_name || 'Unknown merchant',
    name,
    promo.discount_type === 'PERCENTAGE' ? `${promo.value}% off` : `${formatUgx(promo.value)} off`,
    `paid by the ${lowerCode(promo.funding_source)}`,
  ),
  joined(
    validity,
    countOf(usage.paid_orders, 'paid order'),
    `${formatUgx(usage.discount_given)} given`,
    !isMissing(usage.remaining) && `${usage.remaining} left`,
  ),
];

/** What merchants give away in exchange for a code. */
export const PromoCodes = () => (
  <>
    <InlineAlert>
      Merchants create and pay for their own promo codes. Vemora-funded codes are not available yet.
      You can switch any code off; orders already placed keep their discount.
    </InlineAlert>
    <DeskRead of={useRead(promoCodes)} errorTitle="Could not load the promo codes.">
      {({ promotions }) => (
        <RecordList
          of={promotions}
          rowKey="promotion_id"
          empty={{ title: 'No promo codes', description: 'Codes merchants create appear here.' }}
        >
          {(promo) => <Promo promo={promo} />}
        </RecordList>
      )}
    </DeskRead>
  </>
);

function Promo({ promo }: { promo: PromoCode }) {
  const active = promo.status === 'ACTIVE';
  const toggle = useWrite({
    ...tradeWrite,
    of: { id: promo.promotion_id, name: promo.code },
    restsOn: asSeen(promoCodes, ({ promotions }) => {
      const now = promotions.find(({ promotion_id }) => promotion_id === promo.promotion_id);
      return now && { status: now.status, lifecycle: now.lifecycle };
    }),
    send: (_, { still }) =>
      switchPromoCode(promo.promotion_id, active ? 'DISABLED' : 'ACTIVE', still),
  });
  return (
    <ListEntry>
      <RecordLine
        title={promo.code}
        mark={
          <Badge tone={TONES[promo.lifecycle] ?? 'neutral'}>{lowerCode(promo.lifecycle)}</Badge>
        }
        lines={linesOf(promo)}
        actions={
          promo.lifecycle !== 'EXPIRED' && (
            <Button
              size="sm"
              variant="secondary"
              disabled={toggle.busy}
              onPress={() => toggle.run()}
            >
              {active ? 'Switch off' : 'Switch on'}
            </Button>
          )
        }
      />
      <Outcome of={toggle} />
    </ListEntry>
  );
}
