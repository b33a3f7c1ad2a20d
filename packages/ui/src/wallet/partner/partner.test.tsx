import { render, screen } from '@testing-library/react-native';
import { Share } from 'react-native';
import { RequestTimeoutError } from '../../offline/networkMonitor';
import { partnerService } from '../../testing/partnerService';
import { refusal } from '../../testing/refusal';
import { button, gone, press, see, settle, type } from '../../testing/screenSteps';
import { BdpInviteEarnCard, type BdpInviteEarnCardProps } from './BdpInviteEarnCard';
import { InviteEarnWallet } from './InviteEarnWallet';
import { PartnerReferralsCard } from './PartnerReferralsCard';
import type { BdpDashboard } from './partnerRecords';

const BASE = '/operations/business-development-partner';

/** One partner's service; the given answers stand in place of its own. */
function serviceOf(status: string | null, answers: Record<string, () => unknown> = {}) {
  const request = partnerService(status).requestUnder(BASE);
  return jest.fn<Promise<unknown>, Parameters<typeof request>>(async (path, options) => {
    const answer = answers[path.slice(BASE.length)];
    return answer ? answer() : request(path, options);
  });
}

const open = async (
  apiFetch: BdpInviteEarnCardProps['apiFetch'],
  props: Partial<BdpInviteEarnCardProps> = {},
) => {
  render(<BdpInviteEarnCard apiFetch={apiFetch} {...props} />);
  await settle(() => {});
};
const shown = (...texts: (string | RegExp)[]) =>
  texts.filter((text) => screen.queryAllByText(text).length);

const dashboard = async (changes: Partial<BdpDashboard> = {}) => ({
  ...((await partnerService().requestUnder(BASE)(`${BASE}/dashboard`)) as BdpDashboard),
  ...changes,
});

describe('an application', () => {
  test('is sent as typed, and then in review', async () => {
    const apiFetch = serviceOf(null);
    await open(apiFetch);
    await type('Full name', 'Amina Nakato ');
    await type('Phone number', '  ');
    expect(button('Apply')).toBeDisabled();
    await type('Phone number', '0701234567');
    await press('Apply');
    await see(/^Your application is with Vemora for review/);
    expect(apiFetch).toHaveBeenCalledWith(`${BASE}/apply`, {
      method: 'POST',
      body: { fullName: 'Amina Nakato ', phoneNumber: '0701234567' },
    });
  });

  test('that is approved at once opens the dashboard', async () => {
    await open(serviceOf(null, { '/apply': () => ({ bdp: { status: 'ACTIVE' } }) }));
    await type('Full name', 'Amina Nakato');
    await type('Phone number', '0701234567');
    await press('Apply');
    await see('Code: AMINAM');
  });

  test('keeps what was typed when it fails, and is read again where it may have arrived', async () => {
    const apply = jest.fn((): unknown => {
      throw refusal(400, 'Check the phone number.');
    });
    let bdp: object | null = null;
    await open(serviceOf(null, { '': () => ({ bdp }), '/apply': apply }));
    await type('Full name', 'Amina Nakato');
    await type('Phone number', '070');
    await press('Apply');
    await see('Check the phone number.');
    expect(screen.getByLabelText('Phone number')).toHaveDisplayValue('070');
    apply.mockImplementation(() => {
      bdp = { status: 'PENDING_REVIEW' };
      throw new RequestTimeoutError(true);
    });
    await press('Apply');
    await see(/^Your application is with Vemora for review/);
    await gone(/^No answer from Vemora/);
  });
});

test.each<[string | null, boolean, string]>([
  [
    'REJECTED',
    false,
    'Your last application was not approved: The phone number was wrong. You can apply again.',
  ],
  [
    'SUSPENDED',
    false,
    'Your Business Development Partner account is suspended: The phone number was wrong.',
  ],
  ['SUSPENDED', true, 'Invite & Earn is suspended. Contact Vemora Support.'],
  [null, true, 'Your invitations are not ready. Try again.'],
])('a partner who is %s (agent: %s) reads why', async (status, agentMode, text) => {
  await open(serviceOf(status), { agentMode });
  await see(text);
});

test('a failed read is tried again, and a failed dashboard hides the money', async () => {
  const overview = jest.fn((): unknown => ({ bdp: { status: 'ACTIVE' } }));
  const read = jest.fn((): unknown => dashboard());
  overview.mockImplementationOnce(() => {
    throw new Error('Out of order.');
  });
  read.mockImplementationOnce(() => {
    throw new Error('Still out of order.');
  });
  await open(serviceOf('ACTIVE', { '': overview, '/dashboard': read }));
  expect(shown('Out of order.')).toHaveLength(1);
  await press('Try again');
  expect(shown('Still out of order.')).toHaveLength(1);
  expect(shown('Your rewards', 'Loading your dashboard…')).toEqual([]);
  await press('Try again');
  expect(shown('Your rewards', 'Still out of order.')).toEqual(['Your rewards']);
});

test.each([
  ['', null, 'Could not read the answer. Try again.'],
  ['/dashboard', null, 'Could not read the answer. Try again.'],
  ['/dashboard', { bdp: { channels: [] } }, 'This could not be shown.'],
])('"%s" answered with %j leaves a way to try again', async (path, answer, says) => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await open(serviceOf('ACTIVE', { [path]: () => answer }));
  await see(says);
  expect(button('Try again')).toBeEnabled();
});

describe('invitations', () => {
  test('have a code for each kind of people, or one for everybody', async () => {
    const share = jest.spyOn(Share, 'share').mockRejectedValue(new Error('Not here'));
    await open(serviceOf('ACTIVE'), { hidePudoInvites: true });
    expect(shown('Code: AMINAM', 'Code: AMINAP', 'Code: -', 'My invitation code')).toEqual([
      'Code: AMINAM',
      'Code: -',
    ]);
    await press('Share, Merchants');
    expect(share).toHaveBeenLastCalledWith({
      message: 'Join Vemora with my invitation: https://vemora.example/join/AMINAM',
    });

    const { bdp } = await dashboard();
    const channels = bdp.channels.map(({ channel, label }) => ({ channel, label }));
    screen.unmount();
    await open(
      serviceOf('ACTIVE', { '/dashboard': () => dashboard({ bdp: { ...bdp, channels } }) }),
    );
    expect(shown('AMINA7', 'PUDO partners')).toHaveLength(2);
    await press('Share my link');
    await see('Could not share. Try again.');
    share.mockResolvedValue({ action: Share.sharedAction });
    await press('Share my link');
    await gone('Could not share. Try again.');
  });

  test('wait while the programme is paused', async () => {
    const paused = () => dashboard({ programme: { active: false } });
    await open(serviceOf('ACTIVE', { '/dashboard': paused }), { agentMode: true });
    expect(button('Share my link')).toBeDisabled();
    expect(shown(/^The programme is paused/)).toHaveLength(1);
  });
});

const PARTS = [
  'Code: AMINAM',
  'My invitation code',
  'Invite & Earn money',
  'Merchant Partner · Live',
  'Referred registrations',
  'Updates',
  'My money',
  'How much? (UGX)',
];
test.each<[Partial<BdpInviteEarnCardProps>, string[]]>([
  [{}, ['Code: AMINAM', 'Merchant Partner · Live', 'Referred registrations', 'Updates', 'wallet']],
  [{ moneyOnly: true }, ['Code: AMINAM', 'Referred registrations', 'wallet']],
  [
    { agentMode: true, onOpenMoney: () => {} },
    ['My invitation code', 'Merchant Partner · Live', 'Updates', 'My money'],
  ],
  [{ agentMode: true, moneyOnly: true, onOpenMoney: () => {} }, ['Invite & Earn money', 'wallet']],
])('with %j there are %j', async (props, parts) => {
  await open(serviceOf('ACTIVE'), props);
  const wallet = screen.queryByTestId('bdp-invite-earn-wallet') ? ['wallet'] : [];
  expect([...shown(...PARTS.slice(0, -1)), ...wallet]).toEqual(parts);
});

describe('an invite code', () => {
  const openCode = async (answers: Record<string, () => unknown> = {}) => {
    render(<PartnerReferralsCard fetchJson={serviceOf('ACTIVE', answers)} base={BASE} />);
    await settle(() => {});
  };
  const fail = () => {
    throw new Error('Out of order.');
  };

  test('is shown with what it earned, and without where that is not known', async () => {
    await openCode();
    expect(
      shown('Your code: AMINA7', 'Invited: 2 · Earned: UGX 4500 · Not yet paid: UGX 4500'),
    ).toHaveLength(2);
    screen.unmount();
    await openCode({ '/referrals/earnings': fail });
    expect(shown('Your code: AMINA7', /^Invited/)).toEqual(['Your code: AMINA7']);
  });

  test('that could not be read leaves nothing but that', async () => {
    await openCode({ '/referrals': fail });
    expect(shown('Could not load your invite code.', /^Invited/)).toHaveLength(1);
  });
});

test('a new receiving account shows at once where money is withdrawn', async () => {
  render(<InviteEarnWallet apiFetch={partnerService().requestUnder(BASE)} base={BASE} />);
  await see(/^Paid to/);
  await type('Phone number', '0772000111');
  await press('Send code to my email');
  await type('Code from your email', '123456');
  await press('Change payout account');
  await see(/^Paid to .*0772000111/);
});
