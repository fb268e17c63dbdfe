export type DateMode = 'date' | 'time' | 'datetime';

export interface DateWheelProps {
  value: Date;
  mode: DateMode;
  minimumDate?: Date;
  maximumDate?: Date;
  onPick: (date: Date) => void;
  onDismiss?: () => void;
}
