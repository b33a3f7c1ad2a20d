import { Button, Card, formatDateTime, Row, Section, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { BeneficiaryVersion, TreasuryCountry } from '../../../api/treasury/treasury';
import { Lines } from '../../../desk-kit/layout/Lines';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { treasuryBeneficiaries } from '../queries';
import { BeneficiaryCard } from './BeneficiaryCard';
import { BeneficiaryForm } from './BeneficiaryForm';

/** The bank accounts to which a country's transfers may go. */
export function BeneficiariesTab({ country }: { country: TreasuryCountry }) {
  const [adding, setAdding] = useState(false);
  const read = useRead(treasuryBeneficiaries(country.country_id));
  const countryId = country.country_id;
  return (
    <DeskRead of={read} compact errorTitle="Couldn't load beneficiaries">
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
                <BeneficiaryForm countryId={countryId} onDone={() => setAdding(false)} />
              </Section>
            </Card>
          )}
          <RecordList
            plain
            of={beneficiaries}
            rowKey="beneficiary_id"
            nameOf={(b) => `${b.bank_name} ${b.account_number}`}
            empty={{ icon: 'landmark', title: 'No beneficiary yet.', compact: false }}
          >
            {(b) => <BeneficiaryCard b={b} canManage={can_manage} countryId={countryId} />}
          </RecordList>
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
