import {
  Card,
  formatDateTime,
  formatUgx,
  InlineAlert,
  Section,
  Stack,
  Tabs,
  ThemedText,
} from '@vemora/ui';
import type { RefundFeeBand, RefundFeeScheduleVersion } from '../../../api/refunds/refunds';
import { Lines } from '../../../desk-kit/layout/Lines';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { isMissing, joined, orDash } from '../../../desk-kit/words';
import { refundFees, refundFeesHistory } from '../queries';
import { ReplaceSchedule } from './ReplaceSchedule';

const PROVIDERS = [
  { key: 'MTN', label: 'MTN' },
  { key: 'AIRTEL', label: 'Airtel' },
] as const;

/** What the mobile-money providers take for paying refunds back. */
export function FeeSchedule() {
  const { params, change } = usePlace('Refunds');
  const { key: chosen, label: provider } =
    PROVIDERS.find(({ key }) => key === params.provider) ?? PROVIDERS[0];
  const fees = useRead(refundFees);
  const history = useRead(refundFeesHistory);
  const ofChosen = (one: { provider: string }) => one.provider === chosen;
  return (
    <Stack gap={3}>
      <Tabs
        variant="pill"
        accessibilityLabel="Provider"
        tabs={PROVIDERS}
        active={chosen}
        onChange={(next) => change({ provider: next })}
      />
      <Card>
        <Section title={`Current ${provider} schedule`}>
          <DeskRead of={fees} compact errorTitle="Could not load the fee schedule">
            {(bands) => <CurrentSchedule bands={bands.filter(ofChosen)} provider={provider} />}
          </DeskRead>
        </Section>
      </Card>
      <ReplaceSchedule provider={chosen} name={provider} />
      <Card>
        <Section title="History">
          <DeskRead of={history} compact errorTitle="Could not load earlier schedules">
            {(versions) => (
              <Lines
                variant="bodySmall"
                of={versions.filter(ofChosen).map(versionLine)}
                none="No schedule has been saved yet."
              />
            )}
          </DeskRead>
        </Section>
      </Card>
    </Stack>
  );
}

function CurrentSchedule({ bands, provider }: { bands: RefundFeeBand[]; provider: string }) {
  const [first] = bands;
  if (!first) {
    return (
      <InlineAlert tone="alert">
        {`No ${provider} schedule: cancellation refunds paid through ${provider} cannot be approved until one is saved.`}
      </InlineAlert>
    );
  }
  return (
    <Stack gap={1}>
      <ThemedText variant="bodySmall" tone="muted">
        {`In effect since ${formatDateTime(first.effective_from)} (set by ${orDash(first.set_by_operator_id)})`}
      </ThemedText>
      {bands.map(({ band_id, min_amount, max_amount, fee }) => (
        <ThemedText key={band_id}>
          {`${formatUgx(min_amount)} – ${isMissing(max_amount) ? 'and above' : formatUgx(max_amount)}: fee ${formatUgx(fee)}`}
        </ThemedText>
      ))}
    </Stack>
  );
}

const versionLine = (version: RefundFeeScheduleVersion): string => {
  const { effective_from, effective_to, bands, set_by_operator_id } = version;
  const until = effective_to ? formatDateTime(effective_to) : 'current';
  return joined(
    `${formatDateTime(effective_from)} → ${until}`,
    `${bands.length} band(s)`,
    `set by ${orDash(set_by_operator_id)}`,
  );
};
