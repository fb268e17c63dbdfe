export interface GraphicProps {
  typeGraphic?: string;
  data?: number[];
  labels?: string[];
  /** One for each slice of a pie. */
  pieColors?: string[];
  width: number;
  height: number;
  style?: { color?: string; colorLines?: string };
}
