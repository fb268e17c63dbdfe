interface Slices {
  data: number[];
  labels: string[];
  colors: string[];
  fontColor: string;
}

export const mapDataToPieChart = ({ data, labels, colors, fontColor }: Slices) =>
  data.map((population, position) => ({
    name: labels[position],
    population,
    color: colors[position],
    legendFontColor: fontColor,
    legendFontSize: 15,
  }));
