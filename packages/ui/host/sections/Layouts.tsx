/*
 * Shows the layout parts with small fillings: a toolbar, a collapsible section with a grid, a list
 * beside its detail, and a whole screen in a box of limited height. Most actions lead nowhere; the
 * split view is the one part whose state is held here.
 */
import { useState } from 'react';
import { Badge } from '../../src/components/Badge';
import { Button } from '../../src/components/Button';
import { Card } from '../../src/components/Card';
import { SearchField } from '../../src/components/SearchField';
import { ThemedText } from '../../src/components/Text';
import { Divider, Stack, Toolbar } from '../../src/layout/Arrange';
import { Grid } from '../../src/layout/Grid';
import { Screen } from '../../src/layout/Screen';
import { ScreenContainer } from '../../src/layout/ScreenContainer';
import { Section } from '../../src/layout/Section';
import { SplitView } from '../../src/layout/SplitView';
import { Example } from '../Example';
import { LONG_TEXT, nothing } from '../samples';

/**
 * A card to fill places with. Its children are typed as a string because they go into a text
 * element, so a nested view is refused by the type checker.
 */
const Block = ({ children }: { children: string }) => (
  <Card>
    <ThemedText>{children}</ThemedText>
  </Card>
);

export function Layouts() {
  // Says whether the detail is shown. The button in the list sets it and the one in the detail
  // clears it, so each pane leads to the other. Where the split view shows just one of them, these
  // two buttons are the way back and forth.
  const [detail, setDetail] = useState(false);
  return (
    <Stack>
      <Toolbar actions={<Button>New parcel</Button>}>
        <SearchField label="Search" value="" onChangeText={nothing} />
      </Toolbar>
      <Section
        title="A section"
        description={LONG_TEXT}
        meta={<Badge>3</Badge>}
        actions={<Button size="sm">Add</Button>}
        collapsible
      >
        <Grid>
          {['One', 'Two', 'Three', 'Four', 'Five'].map((name) => (
            <Block key={name}>{name}</Block>
          ))}
        </Grid>
      </Section>
      <Divider />
      <Example title="A list beside its detail; one of them in a narrow window">
        <SplitView
          showDetail={detail}
          list={<Button onPress={() => setDetail(true)}>Show the detail</Button>}
          detail={<Button onPress={() => setDetail(false)}>Back to the list</Button>}
        />
      </Example>
      <Example title="A screen of its own" height={320}>
        <ScreenContainer>
          <Screen
            title="Parcel P-1042"
            subtitle="Ntinda"
            back={{ label: 'All parcels', onPress: nothing }}
            actions={<Button variant="secondary">Print</Button>}
          >
            <Block>{LONG_TEXT}</Block>
          </Screen>
        </ScreenContainer>
      </Example>
    </Stack>
  );
}
