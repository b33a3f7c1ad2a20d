import { Badge, Card, Grid, Section, ThemedText } from '@vemora/ui';
import type { WardDetail, WardPartner } from '../../../api/wardDesk/wardDesk';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { joined, sentenceCode } from '../../../desk-kit/words';

const GROUPS = [
  { of: 'merchants', title: 'Merchants', none: 'No merchants in this ward yet.' },
  { of: 'pudo', title: 'PUDO', none: 'No PUDO in this ward yet.' },
  {
    of: 'riders',
    title: 'Delivery Partners based here',
    none: 'No Delivery Partners based in this ward yet.',
  },
] as const;

const toneOf = (status: string) => {
  if (status === 'ACTIVE' || status === 'ONLINE') return 'healthy';
  return status === 'SUSPENDED' || status === 'TERMINATED' ? 'alert' : 'neutral';
};

/** Who sells, stores and delivers in the ward. */
export const Partners = ({ of: ward }: { of: WardDetail }) => (
  <Grid minColumnWidth={300} maxColumns={3}>
    {GROUPS.map(({ of, title, none }) => (
      <Card key={of} padding="sm" style={{ flexGrow: 1 }}>
        <Section title={`${title} (${ward[of].length})`}>
          {ward[of].length > 0 ? (
            <PartnerList of={ward[of]} />
          ) : (
            <ThemedText tone="muted">{none}</ThemedText>
          )}
        </Section>
      </Card>
    ))}
  </Grid>
);

const PartnerList = ({ of: partners }: { of: readonly WardPartner[] }) =>
  partners.map(({ id, name, onboardedByMe, status }) => (
    <RecordLine
      key={id}
      title={joined(name, onboardedByMe && 'onboarded by you')}
      mark={<Badge tone={toneOf(status)}>{sentenceCode(status)}</Badge>}
    />
  ));
