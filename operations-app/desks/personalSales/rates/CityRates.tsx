import { InlineAlert, Section } from '@vemora/ui';
import type { C2cCityRates } from '../../../api/personalSales/c2cDeliveryRates';
import { Lines } from '../../../desk-kit/layout/Lines';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { StateLine } from '../../../desk-kit/layout/StateLine';
import { joined, orDash } from '../../../desk-kit/words';
import { minuteOf } from '../salesWords';

function versionLine(one: C2cCityRates['history'][number]): string {
  const price =
    one.leg_kind === 'DELIVERY_COMMISSION'
      ? `${orDash(one.percentage)}%`
      : `base ${orDash(one.base_fee)}, ${orDash(one.distance_rate)} per unit`;
  const end = one.effective_to ? ` to ${minuteOf(one.effective_to)}` : '';
  return joined(
    one.leg_kind,
    one.scope.toLowerCase(),
    price,
    `from ${minuteOf(one.effective_from)}${end}`,
  );
}

/** The rates of a city, now and before. */
export function CityRates({ of: { coverage, history } }: { of: C2cCityRates }) {
  const { transport_rate: transport, commission_rate: commission } = coverage;
  return (
    <>
      <InlineAlert tone={coverage.ready ? 'success' : 'alert'}>
        {coverage.ready
          ? `C2C delivery rates are in force in ${coverage.city_name}.`
          : coverage.message}
      </InlineAlert>
      <Lines
        of={[
          transport &&
            `Transport (${transport.scope.toLowerCase()}): base ${transport.base_fee} + ${transport.distance_rate} per 0.01 km`,
          commission &&
            `Delivery commission (${commission.scope.toLowerCase()}): ${commission.percentage}%`,
        ].filter((line): line is string => !!line)}
      />
      <Section title="Versions">
        <RecordList
          of={history}
          rowKey="delivery_rate_id"
          empty="No C2C rate has ever been set for this city."
        >
          {(one) => (
            <ListEntry>
              <StateLine
                state={one.in_force ? 'in force' : 'ended'}
                tone={one.in_force ? 'healthy' : 'neutral'}
              >
                {versionLine(one)}
              </StateLine>
            </ListEntry>
          )}
        </RecordList>
      </Section>
    </>
  );
}
