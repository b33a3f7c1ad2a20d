import { useQuery } from '@tanstack/react-query';
import { Button, Card, EmptyState, formatDateTime, Row, Section, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { BeneficiaryVersion, TreasuryCountry } from '../../../api/treasury/treasury';
import { Lines } from '../../../desk-kit/layout/Lines';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { joined } from '../../../desk-kit/words';
import type { OutcomePlace } from '../../../desk-kit/write/useWrite';
import { treasuryBeneficiaries } from '../queries';
import { BeneficiaryCard } from './BeneficiaryCard';
import { BeneficiaryForm } from './BeneficiaryForm';

interface Props {
  country: TreasuryCountry;
  keepAt: OutcomePlace;
}

/** The bank accounts to which a country's transfers may go. */
export function BeneficiariesTab({ country, keepAt }: Props) {
  const [adding, setAdding] = useState(false);
  const read = useQuery(treasuryBeneficiaries(country.country_id));
  const countryId = country.country_id;
  return (
    <DeskRead of={read} compact afterFailure="goes" errorTitle="Couldn't load beneficiaries">
      {({ beneficiaries, can_manage, history, legacy_without_country }) => (
        <>
          <ThemedText variant="caption" tone="muted">
            Corporate treasury beneficiaries of this country. The Country CEO alone adds and changes
            them; account numbers are encrypted and shown masked.
          </ThemedText>
          {can_manage && !adding && (
            <Row>
              <Button onPress={() => setAdding(true)}>Add beneficiary</Button>
            </Row>
          )}
          {can_manage && adding && (
            <Card>
              <Section title="New beneficiary">
                <BeneficiaryForm
                  countryId={countryId}
                  keepAt={keepAt}
                  onDone={() => setAdding(false)}
                />
              </Section>
            </Card>
          )}
          {beneficiaries.length === 0 && <EmptyState icon="landmark" title="No beneficiary yet." />}
          {beneficiaries.map((b) => (
            <BeneficiaryCard
              key={b.version_id}
              b={b}
              canManage={can_manage}
              countryId={countryId}
              keepAt={keepAt}
            />
          ))}
          <Unfold words={{ show: 'Show history', hide: 'Hide history' }}>
            <Lines
              variant="bodySmall"
              tone="muted"
              of={[...history, ...legacy_without_country].map(versionWords)}
              none="No version yet."
            />
          </Unfold>
        </>
      )}
    </DeskRead>
  );
}

const versionWords = (version: BeneficiaryVersion) =>
  joined(
    `${formatDateTime(version.effective_from)} ${version.effective_to ? `to ${formatDateTime(version.effective_to)}` : '(current)'}`,
    `${version.bank_name} ${version.account_number}`,
    version.account_holder_name,
    version.status,
    version.reason,
    !version.country_id && 'entered before report 0228, no country',
  );
