import { fetchDrawing } from '@/components/atoms/SvgImage/fetchDrawing';

/** Whether the address holds a drawing. */
export const validateSvg = async (src: string) => Boolean(await fetchDrawing(src));
