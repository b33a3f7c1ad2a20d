import { Button, Card, Section } from '@vemora/ui';
import { useState } from 'react';
import { IntegrityChecks } from './IntegrityChecks';
import { OldRecordList } from './OldRecordList';
import { type OldRecordInput, typedInto } from './oldRecordInput';

/** Checks the structure of the tree, and settles the records from before it. */
export function CatalogueHealth() {
  const [open, setOpen] = useState(false);
  // Up here, where they outlive the lists that they are typed in.
  const [inputs, setInputs] = useState<Readonly<Record<string, OldRecordInput>>>({});
  return (
    <Card>
      <Section
        title="Catalogue health and old records"
        actions={
          <Button size="sm" variant="secondary" onPress={() => setOpen(!open)}>
            {open ? 'Close' : 'Check now'}
          </Button>
        }
      >
        {open && (
          <>
            <IntegrityChecks />
            <OldRecordList
              inputs={inputs}
              onType={(id, typed) => setInputs((now) => typedInto(now, id, typed))}
            />
          </>
        )}
      </Section>
    </Card>
  );
}
