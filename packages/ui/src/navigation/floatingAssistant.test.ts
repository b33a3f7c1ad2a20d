import { floatingAssistantFor } from './floatingAssistant';

const aiRoutes = ['AssistantHome', 'ChatHistory', 'ContextChat'];

test.each([
  [undefined, {}, false, 0],
  ['', {}, false, 0],
  ['OrderDesk', {}, true, 88],
  ['orderdesk', { hiddenOn: ['OrderDesk'] }, true, 88],
  ['OrderDesk', { hiddenOn: ['OrderDesk'] }, false, 0],
  ['ContextChat', {}, false, 0],
  ['SupportQueue', { chatInbox: 'SupportQueue' }, false, 0],
  ['Chat', {}, true, 0],
  ['Chat', { wide: true }, false, 0],
  ['Chat', { hiddenOn: ['Chat'] }, false, 0],
  ['Chat', { chatInbox: 'Inbox', wide: true }, true, 88],
  ['Inbox', { chatInbox: 'Inbox' }, true, 0],
])('%p with %p', (route, options, show, clearance) => {
  expect(floatingAssistantFor(route, { aiRoutes, ...options })).toEqual({ show, clearance });
});
