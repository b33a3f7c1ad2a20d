import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, press } from '../../testing/steps';
import { AiSummaryCard } from './AiSummaryCard';
import { DuplicatesCard } from './DuplicatesCard';
import { RoleCard } from './RoleCard';

const sandbox = installSandbox();
const open = (card: ReactElement) => renderDesk(card, sandbox.signInAs('support-officer'));
/** Until every answer is there, for cards that then show nothing. */
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));

describe('the summary', () => {
  const SUMMARIZE = '/operations/assistant/summarize';
  const WRITE = 'Write a summary with Vemora AI';

  test('is written when asked for, and gives way to the next one', async () => {
    await open(<AiSummaryCard kind="support_case" id="case-2001" />);
    await press(WRITE);
    await screen.findByText(/^The customer paid twice/);
    expect(sandbox.sentTo('POST', SUMMARIZE)).toEqual([{ kind: 'support_case', id: 'case-2001' }]);
    expect(screen.getByText('Read from: Support case case-2001, Payments')).toBeOnTheScreen();

    sandbox.answer('POST', SUMMARIZE, 200, { ok: false });
    fireEvent.press(button('Write again'));
    expect(button('Writing…')).toBeDisabled();
    expect(screen.queryByText(/^The customer paid twice/)).toBeNull();
    await screen.findByText('Not available for this record.');
  });

  test.each([
    [500, { error: 'Too busy.' }, 'Too busy.'],
    [200, { ok: false, message: 'No access.' }, 'No access.'],
    [200, { ok: true }, 'Not available for this record.'],
    [
      200,
      {
        ok: true,
        ai_summary: { text: 'Late.', written_by: 'AI', note: '', sources: [] },
        stored_record: { tool: 'order_facts' },
      },
      'Read from: order_facts',
    ],
  ] as const)('after an answer %d %j', async (status, body, text) => {
    sandbox.answer('POST', SUMMARIZE, status, body);
    await open(<AiSummaryCard kind="order" id="order-00001001" />);
    await press(WRITE);
    await screen.findByText(text);
  });
});

describe('possible duplicates', () => {
  const LABEL = 'Why are they the same problem? (to link)';

  test('are linked with a reason', async () => {
    await open(<DuplicatesCard caseId="case-2001" />);
    await screen.findByText(/^Linked: E-1987 · Same payment/);
    const reason = screen.getByLabelText(LABEL);
    fireEvent.changeText(reason, 'same ');
    expect(screen.getByRole('button', { name: 'Link' })).toBeDisabled();
    fireEvent.changeText(reason, ' One payment ');
    await press('Link');
    await screen.findByText(/^Linked: E-2004 · One payment/);
    expect(screen.queryByLabelText(LABEL)).toBeNull();
  });

  test('a failed link keeps the reason', async () => {
    sandbox.answer('POST', '/operations/support/cases/case-2001/links', 409, { error: 'Closed.' });
    await open(<DuplicatesCard caseId="case-2001" />);
    fireEvent.changeText(await screen.findByLabelText(LABEL), 'One payment');
    await press('Link');
    await screen.findByText('Closed.');
    expect(screen.getByDisplayValue('One payment')).toBeOnTheScreen();
  });

  test('show nothing without any, or when they could not be read', async () => {
    const other = '/operations/support/cases/case-9/duplicates';
    sandbox.answer('GET', other, 500, { error: 'No.' });
    await open(
      <>
        <DuplicatesCard caseId="case-1" />
        <DuplicatesCard caseId="case-9" />
      </>,
    );
    await waitFor(() => expect(sandbox.sentTo('GET', other)).toHaveLength(1));
    await settle();
    expect(screen.queryByText('Possibly the same problem')).toBeNull();
    expect(sandbox.sentTo('GET', other)).toHaveLength(1);
  });
});

describe('the role', () => {
  const NO_ROLE = null;
  const ROLE = {
    title: 'Helper',
    reportsTo: 'Amina',
    purpose: 'To help.',
    responsibilities: [{ heading: 'Cases', items: ['Answer them'] }],
    boundaries: [{ area: 'Money', rule: 'Moves none' }],
    expectations: ['Be quick'],
    competencies: ['Patience', 'Care'],
  };

  test("is the worker's own unless given, and unfolds", async () => {
    const own = sandbox.world.people['support-officer'].profile.role;
    await open(<RoleCard />);
    fireEvent.press(await screen.findByText(`Your role: ${own?.title}`));
    expect(screen.getByText(own?.purpose ?? '')).toBeOnTheScreen();
  });

  test('a given role asks the service nothing', async () => {
    await open(
      <>
        <RoleCard role={NO_ROLE} testID="none" />
        <RoleCard role={ROLE} />
      </>,
    );
    expect(screen.queryByTestId('none')).toBeNull();
    expect(screen.queryByText('To help.')).toBeNull();
    fireEvent.press(screen.getByText('Reports to Amina · tap to read'));
    for (const text of ['• Answer them', '• Money: Moves none', '• Be quick', 'Patience · Care']) {
      expect(screen.getByText(text)).toBeOnTheScreen();
    }
    fireEvent.press(screen.getByText('Reports to Amina · tap to fold'));
    expect(screen.queryByText('To help.')).toBeNull();
    expect(sandbox.sentTo('GET', '/operations/workforce/me')).toEqual([]);
  });
});
