import { Button, EmptyState, Grid, InlineAlert, Row, Screen, Stack, ThemedText } from '@vemora/ui';
import { useAppNavigation } from '../../desk-kit/navigation';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { lastEightOrDash } from '../../desk-kit/words';
import { FINANCE_SECTIONS, type FinanceSection } from './financeSections';
import { Overview } from './home/Overview';
import { useFinancePlace } from './shared/useFinancePlace';
import { useFinanceReach } from './useFinanceReach';

/** The money of the marketplace: what needs attention, and every record behind it. */
export function Finance() {
  const { section, recordId, go, closeRecord } = useFinancePlace();
  const current = FINANCE_SECTIONS.find(({ key }) => key === section);
  usePageTitle({
    tab: current?.label,
    record: current?.Record && recordId && `${current.label} ${lastEightOrDash(recordId)}`,
  });
  return (
    <Screen title="Finance">
      {section === 'overview' ? (
        <SectionButtons />
      ) : (
        <Stack gap={2}>
          <Row wrap gap={2}>
            <Button variant="secondary" size="sm" icon="chevron-left" {...go('overview')}>
              Back to money home
            </Button>
            {recordId && (
              <Button variant="secondary" size="sm" onPress={closeRecord}>
                Back to list
              </Button>
            )}
          </Row>
          {current && <ThemedText variant="heading">{current.label}</ThemedText>}
        </Stack>
      )}
      {current ? <Content of={current} /> : <Overview />}
    </Screen>
  );
}

function SectionButtons() {
  const { go } = useFinancePlace();
  const { platform } = useFinanceReach();
  const offered = FINANCE_SECTIONS.filter(
    ({ List, platformOnly }) => List && (platform || !platformOnly),
  );
  return (
    <Grid minColumnWidth={150} maxColumns={2} gap={2}>
      {offered.map(({ key, label }) => (
        <Button key={key} variant="secondary" size="sm" block {...go(key)}>
          {label}
        </Button>
      ))}
    </Grid>
  );
}

function Content({ of: { List, Record, limitedBy, platformOnly } }: { of: FinanceSection }) {
  const { recordId, orderId, partyId, ledgerFilter } = useFinancePlace();
  const { push } = useAppNavigation();
  const reach = useFinanceReach();
  if (Record && recordId) return <Record key={recordId} id={recordId} />;
  if (platformOnly && !reach.platform) {
    return <InlineAlert>Platform-wide Finance access is required.</InlineAlert>;
  }
  if (!List) return <EmptyState icon="info" title="This section isn't built yet." />;
  const limits = { orderId, partyId, filter: ledgerFilter };
  return (
    <List
      key={limitedBy && limits[limitedBy]}
      {...limits}
      openOrder={reach.orders ? (id) => push('OrderDetail', { orderId: id }) : undefined}
    />
  );
}
