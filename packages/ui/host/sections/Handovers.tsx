/*
 * Puts the devices of a handover beside each other, each in an iframe that loads this same page
 * with the device and the settings in its query. The three settings at the top go into each
 * address alike, so both sides of a pair work under the same mode, PIN life and answer time.
 * Changing one changes the addresses, and the frames load again.
 */
import { useState } from 'react';
import { Button } from '../../src/components/Button';
import { ChoiceButtons } from '../../src/components/ChoiceButtons';
import { Row, Stack } from '../../src/layout/Arrange';
import { Grid } from '../../src/layout/Grid';
import { Example } from '../Example';
import type { DeviceName } from '../HandoverDevice';
import { forgetHandovers } from '../handovers';
import { usePageChoice } from '../pageChoice';

const MODES = ['plain', 'guided', 'counter'].map((mode) => ({ value: mode, label: mode }));
/**
 * Lives in milliseconds, as text because they travel in the query: 300000 / 1000 / 60 is 5
 * minutes. The short life lets a PIN run out while one watches.
 */
const PIN_LIVES = [
  { value: '300000', label: 'PINs last 5 minutes' },
  { value: '15000', label: '15 seconds' },
];
/**
 * Also milliseconds as text, 6000 being the 6 seconds of its label.
 */
const ANSWERS = [
  { value: '200', label: 'Answers come at once' },
  { value: '6000', label: 'after 6 seconds' },
];

/**
 * Devices are listed in the order they stand in the grid, at most two in a row. The height is
 * given to each frame of the pair, since an iframe doesn't grow with its content.
 */
const PAIRS: { title: string; devices: DeviceName[]; height: number }[] = [
  { title: 'Parcels from one party to another', devices: ['rider', 'point'], height: 900 },
  { title: 'A customer collects an order', devices: ['customer', 'shop'], height: 560 },
];

/** Both sides of a handover, each on a device that can lose its connection by itself. */
export function Handovers() {
  const [mode, chooseMode] = usePageChoice('mode', 'plain');
  const [pinLife, choosePinLife] = usePageChoice('pinLife', '300000');
  const [answer, chooseAnswer] = usePageChoice('answer', '200');
  // Counts the fresh starts and is part of each frame's key.
  const [round, setRound] = useState(0);
  return (
    <Stack>
      <Row wrap>
        <ChoiceButtons label="Mode" options={MODES} value={mode} onValueChange={chooseMode} />
        <ChoiceButtons
          label="PINs"
          options={PIN_LIVES}
          value={pinLife}
          onValueChange={choosePinLife}
        />
        <ChoiceButtons
          label="Answers"
          options={ANSWERS}
          value={answer}
          onValueChange={chooseAnswer}
        />
        <Button
          variant="secondary"
          size="sm"
          icon="refresh"
          onPress={() => {
            // The kept handovers are cleared before the new round is set, so the frames that
            // follow don't load while the old ones are still there.
            forgetHandovers();
            // The key goes from "rider 0" to "rider 1", so React drops the old frame and mounts a
            // new one, though its address is unchanged.
            setRound(round + 1);
          }}
        >
          Start over
        </Button>
      </Row>
      {PAIRS.map(({ title, devices, height }) => (
        <Example key={title} title={title}>
          <Grid minColumnWidth={340} maxColumns={2}>
            {devices.map((device) => (
              <iframe
                key={`${device} ${round}`}
                title={device}
                src={`?${new URLSearchParams({ device, mode, pinLife, answer })}`}
                style={{ width: '100%', height, border: '1px solid #8888' }}
              />
            ))}
          </Grid>
        </Example>
      ))}
    </Stack>
  );
}
