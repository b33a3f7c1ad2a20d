import { Button, Grid, InlineAlert, Row, Screen, Stack, ThemedText } from '@vemora/ui';
import { BackButton } from '../../desk-kit/layout/BackButton';
import { useAppNavigation } from '../../desk-kit/navigation';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../desk-kit/read/DeskRead';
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
            <BackButton {...go('overview')}>Back to money home</BackButton>
            {recordId && <BackButton onPress={closeRecord}>Back to list</BackButton>}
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
  const offered = FINANCE_SECTIONS.filter(({ platformOnly }) => platform || !platformOnly);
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
  const { recordId, orderId, partyId } = useFinancePlace();
  const { push } = useAppNavigation();
  const reach = useFinanceReach();
  if (Record && recordId) return <Record key={recordId} id={recordId} />;
  const limits = { orderId, partyId };
  const list = (
    <List
      key={limitedBy && limits[limitedBy]}
      {...limits}
      openOrder={reach.orders ? (id) => push('OrderDetail', { orderId: id }) : undefined}
    />
  );
  if (!platformOnly) return list;
  return (
    <DeskRead of={reach.access} errorTitle="Could not check your access.">
      {() =>
        reach.platform ? list : <InlineAlert>Platform-wide Finance access is required.</InlineAlert>
      }
    </DeskRead>
  );
}
