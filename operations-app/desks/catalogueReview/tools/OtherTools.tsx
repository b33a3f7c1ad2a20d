import { Button, Row, Stack } from '@vemora/ui';
import { useState } from 'react';
import { ActivationFunnelCard } from './ActivationFunnelCard';
import { ImportCard } from './ImportCard';
import { TelemetryCard } from './TelemetryCard';

/** What else reviewers need now and then. Nothing is read before it is first opened. */
export function OtherTools() {
  const [tools, setTools] = useState<'unopened' | 'shown' | 'hidden'>('unopened');
  const shown = tools === 'shown';
  return (
    <>
      <Row>
        <Button variant="secondary" onPress={() => setTools(shown ? 'hidden' : 'shown')}>
          {shown ? 'Hide other tools' : 'Other review tools'}
        </Button>
      </Row>
      {/* An import that was typed or is on its way isn't lost by hiding it. */}
      {tools !== 'unopened' && (
        <Stack style={{ display: shown ? 'flex' : 'none' }}>
          <ActivationFunnelCard />
          <ImportCard />
          <TelemetryCard />
        </Stack>
      )}
    </>
  );
}
