import { fireEvent, render, screen } from '@testing-library/react-native';
import { type PageScroll, PageScrollContext } from '../../layout/pageScroll';
import { ChatComposer, type ChatComposerProps } from './ChatComposer';
import { composerLayout } from './composerLayout';

test.each<[Partial<ChatComposerProps>, boolean]>([
  [{ value: 'Hello' }, true],
  [{ value: '  ' }, false],
  [{ value: '', canSendEmpty: true }, true],
  [{ value: 'Hello', busy: true }, false],
  [{ value: 'Hello', disabled: true }, false],
  [{ value: 'Hello', lockInput: true }, false],
  [{ value: 'Hello', sendBlocked: true }, false],
])('%j can send: %s', (props, sends) => {
  const onSend = jest.fn();
  render(
    <ChatComposer value="" label="Message" onChangeText={() => {}} onSend={onSend} {...props} />,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Send' }));
  fireEvent(screen.getByLabelText('Message'), 'submitEditing');
  expect(onSend).toHaveBeenCalledTimes(sends ? 2 : 0);
});

test.each([
  [390, 2, false, { stacked: false, minHeight: 40, maxHeight: 132 }],
  [390, 1, true, { stacked: false, minHeight: 44, maxHeight: 132 }],
  [339, 1, true, { stacked: true, minHeight: 44, maxHeight: 132 }],
  [390, 1.3, true, { stacked: true, minHeight: 52, maxHeight: 132 }],
])(
  'a window %d wide with texts %d times as large, comfortable: %s',
  (width, fontScale, comfortable, layout) => {
    expect(composerLayout({ width, fontScale }, comfortable)).toEqual(layout);
  },
);

test('on a page, a message scrolls within its entry only once that is as high as it gets', () => {
  render(
    <PageScrollContext value={{} as PageScroll}>
      <ChatComposer value="Hello" label="Message" onChangeText={() => {}} onSend={() => {}} />
    </PageScrollContext>,
  );
  const scrollsAt = (height: number) => {
    fireEvent(screen.getByLabelText('Message'), 'layout', { nativeEvent: { layout: { height } } });
    return screen.getByLabelText('Message').props.scrollEnabled;
  };
  expect([40, 132, 64].map(scrollsAt)).toEqual([false, true, false]);
});
