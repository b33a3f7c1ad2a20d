import { Button, Grid, LoadingSkeleton, Row, Screen, Stack, ThemedText } from '@vemora/ui';
import type { RiskCaseRecord } from '../../../api/risk/risk';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { formatAge, joined, lastSix, orDash, sentenceCodeFirstKept } from '../../../desk-kit/words';
import { riskCase } from '../queries';
import { SignalBadges } from '../SignalBadges';
import { AuditTrail } from './AuditTrail';
import { Investigation } from './Investigation';
import { RelatedRecords } from './RelatedRecords';
import { SubjectCard } from './SubjectCard';
import { useRiskWork } from './useRiskWork';
import { useViolation } from './useViolation';
import { WhyFlagged } from './WhyFlagged';

const REFUSALS = { 404: 'This risk case does not exist or is outside your cities.' };

/** One signal with its evidence, from the first look to the decision. */
export function RiskReview({ flagId }: { flagId: string }) {
  const read = useRead(riskCase(flagId));
  const work = useRiskWork(flagId);
  const violation = useViolation(flagId);
  const { linkTo } = useAppNavigation();
  const refresh = () => {
    for (const write of [...work.writes, violation]) write.clear();
    read.refetch();
  };
  const title = read.isSuccess ? `Risk case ${lastSix(flagId)}` : 'Risk case';
  usePageTitle({ record: title });
  return (
    <Screen width="max" title={title} back={{ label: 'Risk', ...linkTo('RiskDesk') }}>
      <DeskRead
        of={read}
        refusals={REFUSALS}
        errorTitle="Couldn't load this risk case"
        skeleton={<LoadingSkeleton shape="detail" label="Loading the case" />}
      >
        {(record) => (
          <Stack>
            <CaseStatus of={record} onRefresh={refresh} />
            <Grid minColumnWidth={440} maxColumns={2} gap={4}>
              <Stack>
                <WhyFlagged of={record} />
                <SubjectCard of={record.subject} />
                <RelatedRecords of={record} />
              </Stack>
              <Stack>
                <Investigation of={record} work={work} violation={violation} />
                <AuditTrail of={record.audit_trail} />
              </Stack>
            </Grid>
          </Stack>
        )}
      </DeskRead>
    </Screen>
  );
}

const CaseStatus = ({ of: record, onRefresh }: { of: RiskCaseRecord; onRefresh: () => void }) => (
  <ActionsBeside
    actions={
      <Button variant="secondary" size="sm" onPress={onRefresh}>
        Refresh
      </Button>
    }
  >
    <Row wrap gap={1}>
      <SignalBadges {...record} />
    </Row>
    <ThemedText variant="bodySmall" tone="muted">
      {joined(
        `${sentenceCodeFirstKept(record.subject_type)} ${orDash(record.subject.name)}`,
        record.category,
        record.label,
        `age ${formatAge(record.age_ms)}`,
      )}
    </ThemedText>
  </ActionsBeside>
);
