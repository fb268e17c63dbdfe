import { controlRenderDefaultWrapper, type RendererContext } from '@/renderer/context';
import { buildSettings } from '@/shell/buildSettings';

const MARK = { display: 'contents' };

/** Browser tests find controls by their ids; shoppers' builds carry no marks. */
export const renderControl: RendererContext['renderControl'] = buildSettings.marksControls
  ? (control) => (
      <div data-control-id={control.controlId} style={MARK}>
        {control.renderControl()}
      </div>
    )
  : controlRenderDefaultWrapper;
