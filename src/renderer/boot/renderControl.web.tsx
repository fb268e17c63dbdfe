import { controlRenderDefaultWrapper, type RendererContext } from '@/renderer/context';
import { buildSettings } from '@/shell/buildSettings';

const MARK = { display: 'contents' };

/** Wraps each control in an element with its id for browser tests. Off in shoppers' builds. */
export const renderControl: RendererContext['renderControl'] = buildSettings.marksControls
  ? (control) => (
      <div data-control-id={control.controlId} style={MARK}>
        {control.renderControl()}
      </div>
    )
  : controlRenderDefaultWrapper;
