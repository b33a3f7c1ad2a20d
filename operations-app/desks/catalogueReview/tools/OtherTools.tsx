import { Button, Row, Stack } from '@vemora/ui';
import { useState } from 'react';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { ActivationFunnelCard } from './ActivationFunnelCard';
import { ImportCard } from './ImportCard';
import { TelemetryCard } from './TelemetryCard';

/** What else reviewers need now and then. Nothing is read before it is first opened. */
export function OtherTools() {
  const [shown, setShown] = useState(false);
  return (
    <>
      <Row>
        <Button variant="secondary" onPress={() => setShown(!shown)}>
          {shown ? 'Hide other tools' : 'Other review tools'}
        </Button>
      </Row>
      <KeptWhileHidden shown={shown}>
        <Stack>
          <ActivationFunnelCard />
          <ImportCard />
          <TelemetryCard />
        </Stack>
      </KeptWhileHidden>
    </>
  );
}
