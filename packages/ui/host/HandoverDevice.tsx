import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { Button } from '../src/components/Button';
import { InlineAlert } from '../src/components/InlineAlert';
import { ThemedText } from '../src/components/Text';
import { EnterHandoverPin } from '../src/handover/EnterHandoverPin';
import { HandoverPanel, type HandoverPanelProps } from '../src/handover/HandoverPanel';
import { PickupQrCode } from '../src/handover/PickupQrCode';
import { decodePickupQr, encodePickupQr, PICKUP_QR_ERRORS } from '../src/handover/pickupQr';
import { useExpired } from '../src/handover/pinLife';
import { type HandoverPinGrant, ShowHandoverPin } from '../src/handover/ShowHandoverPin';
import { Row, Stack } from '../src/layout/Arrange';
import { setOnline, useNetworkStatus } from '../src/offline/networkMonitor';
import type { PartyId } from '../src/testing/handoverService';
import { ThemeProvider } from '../src/theme/ThemeProvider';
import { deliveryPartnersTheme } from '../src/theme/themes';
import { spacing } from '../src/theme/tokens';
import { codeInSight, serviceFor } from './handovers';

const ORDER = 'VM-1042';

const parameters = new URLSearchParams(window.location.search);
const service = serviceFor(Number(parameters.get('pinLife')), Number(parameters.get('answer')));
const queries = new QueryClient();

const MODES: Record<string, (party: PartyId) => Partial<HandoverPanelProps>> = {
  plain: () => ({}),
  guided: () => ({ guided: true }),
  counter: (party) => ({ counterMode: party === 'rider' ? 'send' : 'receive' }),
};

const PartyPanel = ({ party }: { party: PartyId }) => (
  <HandoverPanel
    api={service.apiFor(party)}
    queryKey={['parcel-handovers', party]}
    {...MODES[parameters.get('mode') ?? '']?.(party)}
  />
);

function Customer() {
  const [grant, setGrant] = useState<HandoverPinGrant>();
  const expired = useExpired(grant?.expires_at);
  const pin = expired ? undefined : grant?.pin;
  useEffect(() => {
    if (pin) codeInSight.show(encodePickupQr(ORDER, pin));
    return codeInSight.hide;
  }, [pin]);
  return (
    <>
      <ShowHandoverPin
        title={`Collect order ${ORDER}`}
        generate={service.pickupPin}
        onShown={setGrant}
      />
      {pin && <PickupQrCode orderId={ORDER} pin={pin} testID="pickup-code" />}
    </>
  );
}

function Shop() {
  const [scanned, setScanned] = useState('');
  const scan = async () => {
    const code = decodePickupQr(codeInSight.scan(), ORDER);
    if (!code.ok) {
      setScanned(PICKUP_QR_ERRORS[code.reason]);
      return;
    }
    await service.handOut(code.pin).then(
      () => setScanned('Handed over.'),
      (error: Error) => setScanned(error.message),
    );
  };
  return (
    <EnterHandoverPin title={`Hand out order ${ORDER}`} confirm={service.handOut}>
      <Button variant="secondary" icon="scan" onPress={scan}>
        Scan their code
      </Button>
      {scanned !== '' && <InlineAlert>{scanned}</InlineAlert>}
    </EnterHandoverPin>
  );
}

const DEVICES = {
  rider: { owner: 'Delivery agent', Content: () => <PartyPanel party="rider" /> },
  point: { owner: 'Collection point', Content: () => <PartyPanel party="point" /> },
  customer: { owner: 'Customer', Content: Customer },
  shop: { owner: 'Shop', Content: Shop },
};

export type DeviceName = keyof typeof DEVICES;

/** One person's device, with a connection of its own: it fills a page that the host page frames. */
export function HandoverDevice({ name }: { name: DeviceName }) {
  const { online } = useNetworkStatus();
  const { owner, Content } = DEVICES[name];
  return (
    <ThemeProvider theme={deliveryPartnersTheme}>
      <QueryClientProvider client={queries}>
        <ScrollView contentContainerStyle={{ padding: spacing(3) }}>
          <Stack>
            <Row wrap justify="space-between">
              <ThemedText variant="label">{owner}</ThemedText>
              <Button variant="secondary" size="sm" onPress={() => setOnline(!online)}>
                {online ? 'Cut the connection' : 'Connect again'}
              </Button>
            </Row>
            <Content />
          </Stack>
        </ScrollView>
      </QueryClientProvider>
    </ThemeProvider>
  );
}
