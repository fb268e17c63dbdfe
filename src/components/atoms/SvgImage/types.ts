export interface SvgImageProps {
  src?: string;
}
