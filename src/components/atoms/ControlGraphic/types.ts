export interface GraphicProps {
  typeGraphic?: string;
  data?: number[];
  labels?: string[];
  /** One colour for each slice of a pie. */
  pieColors?: string[];
  width: number;
  height: number;
  style?: { color?: string; colorLines?: string };
}
