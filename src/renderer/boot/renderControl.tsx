import { controlRenderDefaultWrapper } from '@/renderer/context';

export const renderControl = controlRenderDefaultWrapper;
