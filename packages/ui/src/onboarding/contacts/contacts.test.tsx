/*
 * Drives single contact lines and the contact fields of a business through typing, sending,
 * checking and saving. Two small hosts stand in for the forms around a line: one holds an e-mail
 * address, the other a phone number that the line saves by itself. They hand a new value or state
 * down after a call, as the lines expect, and the tests read the result from the screen. The
 * `sendCode` mock is shared and is set up anew before each test.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import type { ContactState } from '../../account/onboardingRecords';
import { NetworkUnavailableError } from '../../offline/networkMonitor';
import { showForm } from '../../testing/formSteps';
import { refusal } from '../../testing/refusal';
import { button, gone, passTime, press, see, settle, type } from '../../testing/screenSteps';
import { ContactFields } from './ContactFields';
import { ContactLine } from './ContactLine';

const sendCode = jest.fn();
// mockReset also drops one-time answers that a test left unused, so a planned failure can't leak
// into the next test.
beforeEach(() => {
  sendCode.mockReset().mockResolvedValue({ resendAfterSeconds: 30 });
});

/**
 * No button is pressed afterwards: typing six digits is enough to have the code checked.
 */
const typeCode = (code: string) =>
  settle(() => fireEvent.changeText(screen.getByLabelText('Six-digit code'), code));

/** A host that keeps the address, and saves it in small letters before a code is sent. */
function Host({ saved }: { saved?: ContactState }) {
  const [value, setValue] = useState('');
  // `saved` is just the starting state; later ones come from verify.
  const [state, setState] = useState(saved);
  return (
    <ContactLine
      channel="EMAIL"
      label="Email"
      value={value}
      onChange={setValue}
      state={state}
      sendCode={async (channel, address) => {
        setValue(address.toLowerCase());
        return sendCode(channel, address);
      }}
      verify={async (_channel, address, code) => {
        if (code !== '123456') throw refusal(400, 'This code is not right.');
        setState({ value: address.toLowerCase(), verified: true });
      }}
      testID="mail"
    />
  );
}

test('a code can be typed though nobody answered whether it was sent', async () => {
  // This failure leaves open whether the message went out, so the code entry opens with a warning.
  // A refusal, as in a later test, opens nothing.
  sendCode.mockRejectedValueOnce(new NetworkUnavailableError(undefined, true));
  render(<Host />);
  await type('Email', 'grace@shop.example');
  await press('Send code');
  await see(/^No answer came\. If a code arrives/);
  await typeCode('123456');
  await see('Verified');
});

test('an address is proved by its code, also when saving changed its letters', async () => {
  render(<Host />);
  // An empty line offers no code.
  expect(screen.queryByText('Send code')).toBeNull();
  await type('Email', ' Grace@Shop.example ');
  await press('Send code');
  // The outer spaces are gone, but the capitals are sent as typed.
  expect(sendCode).toHaveBeenCalledWith('EMAIL', 'Grace@Shop.example');
  await see('We sent a code to Grace@Shop.example.');
  await typeCode('111111');
  await see('This code is not right.');
  await typeCode('123456');
  await see('Verified');
  await gone('This code is not right.');
  await type('Email', 'GRACE@shop.example  ');
  expect(screen.getByText('Verified')).toBeOnTheScreen();
  await type('Email', 'grace@shop.exampl');
  expect(screen.queryByText('Verified')).toBeNull();
  expect(button('Send code')).toBeEnabled();
});

test('another address needs another code, and so does the first one then', async () => {
  render(<Host />);
  await type('Email', 'a@b.example');
  await press('Send code');
  // A trailing space leaves the address the same, so the code entry stays.
  await type('Email', 'a@b.example ');
  expect(screen.getByLabelText('Six-digit code')).toBeOnTheScreen();
  await type('Email', 'a@b.exampl');
  expect(screen.queryByLabelText('Six-digit code')).toBeNull();
  // The text equals the first address again, but the record of its code was dropped when a letter
  // went missing.
  await type('Email', 'a@b.example');
  expect(button('Send code')).toBeEnabled();
});

test('a failed send opens nothing, and a failed resend announces no new code', async () => {
  // The wait before a resend is counted by timers, so the test moves the clock by hand.
  jest.useFakeTimers();
  try {
    sendCode.mockRejectedValueOnce(refusal(400, 'This address is taken.'));
    render(<Host />);
    await type('Email', 'a@b.example');
    fireEvent.press(button('Send code'));
    await passTime(0);
    expect(screen.getByText('This address is taken.')).toBeOnTheScreen();
    expect(screen.queryByLabelText('Six-digit code')).toBeNull();

    fireEvent.press(button('Send code'));
    await passTime(0);
    expect(screen.queryByText('This address is taken.')).toBeNull();
    expect(button('Resend in 30s')).toBeDisabled();
    // Two digits are too few to be checked. They are there to show that a failed resend doesn't
    // empty the field.
    fireEvent.changeText(screen.getByLabelText('Six-digit code'), '12');
    // The service asked for 30 seconds, so after 31 the resend button can be pressed.
    await passTime(31_000);
    sendCode.mockRejectedValueOnce(new Error('Network request failed'));
    fireEvent.press(button('Resend code'));
    await passTime(0);
    expect(screen.getByText(/seem to be offline/)).toBeOnTheScreen();
    expect(screen.getByText('We sent a code to a@b.example.')).toBeOnTheScreen();
    expect(screen.getByLabelText('Six-digit code')).toHaveDisplayValue('12');

    fireEvent.press(button('Resend code'));
    await passTime(0);
    expect(screen.getByText('New code sent')).toBeOnTheScreen();
    expect(screen.queryByText(/seem to be offline/)).toBeNull();
  } finally {
    // Real timers return even when an expectation fails, otherwise the tests after this one would
    // wait on a stopped clock.
    jest.useRealTimers();
  }
});

/** A host that keeps the number as the service gives it back. */
function Phone({ verify }: { verify: (number: string) => Promise<string> }) {
  // No `onChange` is passed below, which is what makes the line show its own save button.
  const [state, setState] = useState({ value: '+256701234567', verified: false });
  return (
    <ContactLine
      channel="WHATSAPP"
      label="Phone"
      value={state.value}
      state={state}
      sendCode={sendCode}
      verify={async (_channel, number, code) => {
        // A phone number is saved with an empty code.
        expect(code).toBe('');
        setState({ value: await verify(number), verified: false });
      }}
      testID="phone"
    />
  );
}

describe('a phone number that is saved by itself', () => {
  test('takes the form that the service gives it', async () => {
    const verify = jest
      .fn()
      .mockRejectedValueOnce(refusal(400, 'Not a number.'))
      .mockResolvedValue('+256772000111');
    render(<Phone verify={verify} />);
    // Grouping is ignored: without its spaces this is the saved "+256701234567", so there is
    // nothing to save.
    await type('Phone', '+256 701 234 567');
    expect(screen.queryByText('Save number')).toBeNull();
    await type('Phone', '0772 000 111');
    await press('Save number');
    await see('Not a number.');
    // The refused number stays as typed, and the next press sends it again.
    expect(screen.getByLabelText('Phone')).toHaveDisplayValue('0772 000 111');
    await press('Save number');
    // The host's value went from "+256701234567" to "+256772000111", and a changed value replaces
    // the typed text.
    expect(screen.getByLabelText('Phone')).toHaveDisplayValue('+256772000111');
    await gone('Save number');
  });

  test('is not offered again when it was the same number all along', async () => {
    // The answer equals the value that the host already holds, so the typed "0701234567" isn't
    // replaced. It doesn't match the international form either; the button goes away because the
    // line remembers which text it saved.
    render(<Phone verify={async () => '+256701234567'} />);
    await type('Phone', '0701234567');
    await press('Save number');
    await gone('Save number');
    // Any typing forgets the remembered text, so a shorter number is offered for saving.
    await type('Phone', '070123456');
    expect(button('Save number')).toBeEnabled();
  });
});

test('a business has its owner’s contacts, or its own, which are saved with the form', async () => {
  const values = showForm((form) => (
    <ContactFields
      {...form}
      emailKey="companyEmail"
      whatsappKey="companyWhatsapp"
      contacts={{ email: { value: 'shop@vemora.example', verified: true } }}
      sendCode={sendCode}
      verify={async () => {}}
    />
  ));
  fireEvent.press(screen.getByRole('radio', { name: 'Same as my Vemora account' }));
  expect(screen.getByText(/^Your account's email will be used/)).toBeOnTheScreen();
  fireEvent.press(screen.getByRole('radio', { name: 'Different' }));
  // The capital letter doesn't hide the badge, since the service holds the same address in small
  // letters.
  await type('Business email', 'Shop@vemora.example');
  await type('Business phone number', '0701');
  expect(screen.getByText('Verified')).toBeOnTheScreen();
  // The form saves this number, so the line offers no button of its own.
  expect(screen.queryByText('Save number')).toBeNull();
  // The form keeps both texts as typed; neither is normalized on its way into the values.
  expect(values()).toEqual({
    contactMode: 'DIFFERENT',
    companyEmail: 'Shop@vemora.example',
    companyWhatsapp: '0701',
  });
});
