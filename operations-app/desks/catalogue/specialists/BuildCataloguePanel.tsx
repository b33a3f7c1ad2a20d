import { Button, Card, Section } from '@vemora/ui';
import { useState } from 'react';
import { SpecialistCheck } from './SpecialistCheck';

interface Props {
  onOpenCategory: (id: string) => void;
  initiallyOpen?: boolean;
}

/** Whether the special marketplaces are ready in the catalogue, checked on demand. */
export function BuildCataloguePanel({ onOpenCategory, initiallyOpen = false }: Props) {
  const [open, setOpen] = useState(initiallyOpen);
  return (
    <Card>
      <Section
        title="Build, Health & Farm catalogue"
        description="Check specialist marketplace categories and products that need attention."
      >
        <Button variant={open ? 'secondary' : 'primary'} onPress={() => setOpen(!open)}>
          {open ? 'Close catalogue check' : 'Check specialist catalogues'}
        </Button>
        {open && (
          <SpecialistCheck
            onOpenCategory={(id) => {
              setOpen(false);
              onOpenCategory(id);
            }}
          />
        )}
      </Section>
    </Card>
  );
}
