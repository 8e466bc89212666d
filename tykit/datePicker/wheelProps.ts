export interface WheelProps {
  date: Date;
  minDate?: Date;
  maxDate?: Date;
  onChange: (date: Date) => void;
}
