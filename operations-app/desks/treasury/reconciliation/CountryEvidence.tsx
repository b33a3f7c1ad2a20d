import { Button, Card, Row, Section, Select } from '@vemora/ui';
import { View } from 'react-native';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { attachPhoto } from '../evidence/attachPhoto';
import { EvidenceRow } from '../evidence/EvidenceRow';
import { countryEvidence } from '../queries';
import { codeOptions, EVIDENCE_KINDS } from '../treasuryWords';
import { TREASURY_WRITE } from '../treasuryWrite';

/** Files that belong to no single transfer. */
export function CountryEvidence({ countryId }: { countryId: string }) {
  const form = useForm({ kind: 'BANK_STATEMENT' });
  const add = useWrite({
    form,
    ...TREASURY_WRITE,
    send: () => attachPhoto({ countryId, kind: form.values.kind }),
    // The worker may have chosen no photo after all.
    done: (stored) => stored && 'Evidence stored.',
  });
  const evidence = useRead(countryEvidence(countryId));
  return (
    <Card>
      <Section
        title="Country evidence"
        description="Statements, confirmations and other files not tied to one transfer. Stored privately; each open is recorded."
      >
        <DeskRead of={evidence} compact skeleton={<View />} errorTitle="Couldn't load the evidence">
          {({ evidence: files }) =>
            files.map((file) => <EvidenceRow key={file.evidence_id} of={file} />)
          }
        </DeskRead>
        <Select label="Kind" options={codeOptions(EVIDENCE_KINDS)} {...form.choice('kind')} />
        <Row wrap gap={2}>
          <Button variant="secondary" disabled={add.busy} onPress={() => add.run()}>
            Add evidence
          </Button>
          <Outcome of={add} untilTyped />
        </Row>
      </Section>
    </Card>
  );
}
