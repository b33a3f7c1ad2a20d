import {
  Button,
  formatDateTime,
  ListRow,
  LoadingSkeleton,
  Section,
  Stack,
  Tabs,
  ThemedText,
} from '@vemora/ui';
import { Figures } from '../../../desk-kit/layout/Figures';
import { KeepsRoom } from '../../../desk-kit/layout/KeepsRoom';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { lowerCode } from '../../../desk-kit/words';
import type { PanelProps } from '../protectionPlace';
import { protectionReport } from '../queries';
import { bySurface, protectionFigures } from './protectionCounts';

const PERIODS = [
  { key: '7', label: '7 days' },
  { key: '30', label: '30 days' },
  { key: '90', label: '90 days' },
] as const;

/** How much trade outside the marketplace was recorded, and where. */
export function CommerceSummary({ place: { params, change } }: PanelProps) {
  const { key: period } = PERIODS.find(({ key }) => key === params.days) ?? PERIODS[1];
  const read = useRead(protectionReport(Number(period)));
  return (
    <Section
      title="Commerce protection"
      actions={
        <Button
          variant="secondary"
          size="sm"
          loading={read.isFetching}
          onPress={() => read.refetch()}
        >
          Refresh counts
        </Button>
      }
    >
      <Tabs
        variant="pill"
        accessibilityLabel="Reporting period"
        tabs={PERIODS}
        active={period}
        onChange={(days) => change({ days })}
      />
      <KeepsRoom away={read.isFetching}>
        <DeskRead
          of={read}
          compact
          errorTitle="Could not load the counts."
          skeleton={
            <LoadingSkeleton shape="cards" rows={2} label="Loading commerce protection counts" />
          }
        >
          {(summary) => (
            <Stack gap={3}>
              <ThemedText variant="bodySmall" tone="muted">
                {`Since ${formatDateTime(summary.since)}. Recorded incidents only, not an estimate of lost revenue.`}
              </ThemedText>
              <Figures of={protectionFigures(summary)} />
              <Section title="Where attempts were recorded">
                <RecordList
                  of={bySurface(summary.rows)}
                  rowKey="surface"
                  empty="No recorded incidents in this period."
                >
                  {({ surface, recorded, blocked }) => (
                    <ListRow
                      title={lowerCode(surface)}
                      subtitle={`${recorded} recorded · ${blocked} blocked`}
                    />
                  )}
                </RecordList>
              </Section>
            </Stack>
          )}
        </DeskRead>
      </KeepsRoom>
    </Section>
  );
}
