export { AskAssistantButton } from './assistant/AskAssistantButton';
