import { fetchDrawing } from '@/components/atoms/SvgImage/fetchDrawing';

export const validateSvg = async (src: string) => Boolean(await fetchDrawing(src));
